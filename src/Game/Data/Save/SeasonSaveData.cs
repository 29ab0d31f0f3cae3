namespace Quendal.Data;

/// <summary>Progress in the season of that number. The three fields hold a bit for each claimed row of their track.</summary>
internal sealed class SeasonSaveData : ISaveBlock<SeasonSaveData>
{
    public const int SerializeVersion = 3;

    /// <summary>
    /// Other seasons stand among the purchases, each as one text that begins with this: versions that know nothing of them take it for an offer.
    /// </summary>
    private const string OtherSeason = "Season:";

    /// <summary>How many other seasons are kept.</summary>
    private const int Kept = 3;

    public int SeasonNumber { get; set; }
    public int Points { get; set; }
    public ulong IAPClaimed { get; set; }
    public ulong AdClaimed { get; set; }
    public ulong FreeClaimed { get; set; }

    /// <summary>Offers bought this season.</summary>
    public List<string> Purchased { get; set; } = [];

    /// <summary>The seasons that were played last, the latest first: a clock that is put right leads back to one of them.</summary>
    public List<SeasonSaveData> Others { get; private set; } = [];

    /// <summary>
    /// The progress in another season, which keeps this one. Whoever goes back to a season that he never played has begun this one too early, by a clock that
    /// was ahead, and takes with him what he has.
    /// </summary>
    /// <param name="keepsTrack">What was reached and claimed goes on in the other season; only purchases belong to one.</param>
    public SeasonSaveData TurnTo(int number, bool keepsTrack = false)
    {
        List<SeasonSaveData> known = [this, .. Others];
        var next = known.Find(season => season.SeasonNumber == number) ?? (number < SeasonNumber ? Copy() : new SeasonSaveData());
        next.SeasonNumber = number;
        next.Others = [.. known.Where(season => season != next && season.SeasonNumber >= 0).Take(Kept)];
        Others = [];
        if (keepsTrack)
            (next.Points, next.IAPClaimed, next.AdClaimed, next.FreeClaimed) = (Points, IAPClaimed, AdClaimed, FreeClaimed);
        return next;
    }

    public void BinaryWrite(BinaryWriter writer)
    {
        writer.Write(SerializeVersion);
        writer.Write(SeasonNumber);
        writer.Write(false); // the old season pass flag; the pass is among the purchases now
        writer.Write(Points);
        writer.Write(IAPClaimed);
        writer.Write(AdClaimed);
        writer.Write(FreeClaimed);
        writer.WriteList([.. Purchased, .. Others.Select(ToText)], writer.Write);
    }

    public static SeasonSaveData BinaryRead(BinaryReader reader, int saveVersion)
    {
        var version = reader.ReadInt32();
        var record = new SeasonSaveData { SeasonNumber = reader.ReadInt32() };
        reader.ReadBoolean();
        record.Points = reader.ReadInt32();
        record.IAPClaimed = ReadClaims();
        record.AdClaimed = ReadClaims();
        record.FreeClaimed = ReadClaims();
        if (version >= 2)
            record.Purchased = reader.ReadList(reader.ReadString);
        record.Others = [.. record.Purchased.Where(IsOtherSeason).Select(FromText)];
        record.Purchased.RemoveAll(IsOtherSeason);
        return record;

        ulong ReadClaims() => version >= 3 ? reader.ReadUInt64() : (ulong)(long)reader.ReadInt32();
    }

    private static bool IsOtherSeason(string purchase) => purchase.StartsWith(OtherSeason, StringComparison.Ordinal);

    private static string ToText(SeasonSaveData season)
    {
        using var bytes = new MemoryStream();
        season.BinaryWrite(new BinaryWriter(bytes));
        return OtherSeason + Convert.ToBase64String(bytes.ToArray());
    }

    private static SeasonSaveData FromText(string text)
    {
        using var reader = new BinaryReader(new MemoryStream(Convert.FromBase64String(text[OtherSeason.Length..])));
        return BinaryRead(reader, SaveBinaryData.SERIALIZE_VERSION);
    }

    private SeasonSaveData Copy()
    {
        var copy = (SeasonSaveData)MemberwiseClone();
        copy.Purchased = [.. Purchased];
        return copy;
    }
}
