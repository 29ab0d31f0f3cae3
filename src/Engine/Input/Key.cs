namespace Quendal.Engine;

/// <summary>The keys that bindings and text fields know. A binding names them in its own way: "&lt;Keyboard&gt;/pageUp".</summary>
public enum Key
{
    Space, Enter, Escape, Backspace, Delete, Tab, Home, End, PageUp, PageDown, UpArrow, DownArrow, LeftArrow, RightArrow, Shift, Ctrl, Alt,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
}
