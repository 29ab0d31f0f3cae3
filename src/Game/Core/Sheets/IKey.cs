namespace Quendal.Core;

/// <summary>A row that wants to know the key of its group.</summary>
internal interface IKey
{
    int Key { get; set; }
}

/// <summary>A row that wants to know its index within its group.</summary>
internal interface IIndex
{
    int Index { get; set; }
}
