uniform vec4 uArea; // the lower left and the upper right corner

void main()
{
    // two triangles, nearer than anything else
    int corner = gl_VertexID < 3 ? gl_VertexID : 6 - gl_VertexID;
    gl_Position = vec4(corner % 2 == 0 ? uArea.x : uArea.z, corner < 2 ? uArea.y : uArea.w, -1.0, 1.0);
}
