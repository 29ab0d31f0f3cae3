/*
 * Holds one scope's tallies and treats them as a block: reflection over the public instance fields
 * drives resetting, copying, writing and reading, so these steps agree on which counts exist.
 * AnalyticsCounters keeps one such object per scope and moves values to and from the run's record
 * with CopyFrom.
 */
using System.Reflection;
using Quendal.Data;

namespace Quendal.Telemetry;

internal sealed partial class AnalyticsCounters
{
    /// <summary>What a player did within one scope. Saves hold the fields in this order, preferences under their names.</summary>
    internal sealed class Counts : ISaveBlock<Counts>
    {
        private const int BinaryVersion = 1;

        /// <summary>
        /// A new public field joins in by being declared. It has to be an int, because BinaryWrite
        /// unboxes to int, and it changes the byte layout, so BinaryVersion has to change with it.
        /// </summary>
        private static readonly FieldInfo[] Fields = typeof(Counts).GetFields(BindingFlags.Public | BindingFlags.Instance);

        public int DaysPlayed;
        public int SessionsPlayed;
        public int MenuTime;
        public int PlayTime;
        public int RoomsFinished;
        public int DungeonsFinished;
        public int DungeonsUnlocked;
        public int HPLost;
        public int HPEarned;
        public int DamageGiven;
        public int LivesLost;
        public int XPAccountEarned;
        public int XPDungeonEarned;
        public int GemsEarned;
        public int GemsSpent;
        public int CoinsEarned;
        public int CoinsSpent;
        public int PowerUpsAdded;
        public int PerksBought;
        public int PerkUpgradesBought;
        public int HeroesBought;
        public int HeroUpgradesBought;

        /// <summary>
        /// Negative when more was lost than earned: 30 earned and 45 lost give -15. As a property
        /// it is not among Fields and is not saved.
        /// </summary>
        public int HPBalance => HPEarned - HPLost;

        public void Reset() => CopyFrom(new Counts());

        public void CopyFrom(Counts other)
        {
            foreach (var field in Fields)
                field.SetValue(this, field.GetValue(other));
        }

        public void BinaryWrite(BinaryWriter writer)
        {
            writer.Write(BinaryVersion);
            foreach (var field in Fields)
                writer.Write((int)field.GetValue(this)!);
        }

        public static Counts BinaryRead(BinaryReader reader, int version)
        {
            var counts = new Counts();
            // Under another version number the counts stay at zero.
            if (reader.ReadInt32() == BinaryVersion)
                foreach (var field in Fields)
                    field.SetValue(counts, reader.ReadInt32());
            return counts;
        }
    }
}
