using System.Numerics;
using System.Runtime.InteropServices;

namespace Quendal.Engine;

/// <summary>
/// A trigger's contacts. A contact that is switched off on either side is dropped without a message, and enters anew when it returns. All contacts are found
/// before the first message goes out, because handlers may switch, move, create and destroy.
/// </summary>
internal sealed class Trigger(Collider collider)
{
    private static readonly List<Contact> Gone = [], Come = [], Still = [];
    private static int _looks;

    private readonly List<Contact> _known = [];
    private Vector3 _start;
    private int _startedAs;

    public bool IsListed { get; set; }

    public void Forget() => _known.Clear();

    public bool StaysListed() => IsListed = collider.Exists();

    public void NoteStart()
    {
        if (!collider.Swept || !collider.On)
            return;
        _start = collider.Shape.Centre;
        _startedAs = collider.Arrivals;
    }

    public void Look()
    {
        if (!collider.On || !collider.IsTrigger)
            return;
        _looks++;

        ref readonly var shape = ref collider.Shape;
        var mask = collider.Hears.Bits;
        var flown = collider.Swept && _startedAs == collider.Arrivals && shape.IsRound ? shape.Centre - _start : Vector3.Zero;
        if (flown == Vector3.Zero)
            Find(shape, mask);
        else
            FindAlong(shape, flown, mask);
        Compare();
        if (Gone.Count + Come.Count + Still.Count == 0)
            return;
        try
        {
            Tell(flown);
        }
        finally
        {
            // or the last contact of a room would keep all of it in memory
            Gone.Clear();
            Come.Clear();
            Still.Clear();
        }
    }

    private void Find(in Shape shape, uint mask)
    {
        var solids = Physics.Solids;
        var next = 0;
        foreach (var row in solids.Near(shape.Bounds, mask))
            if (solids.Shape(row).Touches(shape))
                Meet(solids.Owner(row), 0, ref next);
    }

    /// <summary>Known contacts are tested at the trigger's new position, all other colliders along its path there.</summary>
    private void FindAlong(in Shape shape, Vector3 flown, uint mask)
    {
        var solids = Physics.Solids;
        var (bounds, length) = (shape.Bounds, flown.Length());
        var direction = flown / length;
        var next = 0;
        foreach (var row in solids.Near(new Box(Vector3.Min(bounds.Min, bounds.Min - flown), Vector3.Max(bounds.Max, bounds.Max - flown)), mask))
        {
            ref readonly var solid = ref solids.Shape(row);
            var other = solids.Owner(row);
            if (solid.Touches(shape))
                Meet(other, MathF.Min(solid.GrownBy(shape).Cast(_start, direction, length, out _), length), ref next);
            else if (!Knows(other) && solid.GrownBy(shape).Cast(_start, direction, length, out _) is var at && at <= length)
                Meet(other, at, ref next);
        }
        // the nearest first; equal ones keep their order
        for (var i = 1; i < Come.Count; i++)
        {
            var contact = Come[i];
            var to = i;
            for (; to > 0 && Come[to - 1].At > contact.At; to--)
                Come[to] = Come[to - 1];
            Come[to] = contact;
        }
    }

    /// <summary>Marks a known contact, or notes a new one. Both lists have the same order, so the next known contact is nearly always the right one.</summary>
    private void Meet(Collider other, float at, ref int next)
    {
        if (other.Object == collider.Object)
            return;
        var all = CollectionsMarshal.AsSpan(_known);
        if (next < all.Length && all[next].Is(other))
        {
            all[next++].SeenIn = _looks;
            return;
        }
        for (var i = 0; i < all.Length; i++)
            if (all[i].Is(other))
            {
                all[i].SeenIn = _looks;
                if (i > next)
                    next = i + 1;
                return;
            }
        Come.Add(new Contact(other, at) { SeenIn = _looks });
    }

    private bool Knows(Collider other)
    {
        foreach (ref var contact in CollectionsMarshal.AsSpan(_known))
            if (contact.Is(other))
                return true;
        return false;
    }

    private void Compare()
    {
        var all = CollectionsMarshal.AsSpan(_known);
        var kept = 0;
        var wanted = all.Length > 0 && AnybodyHears(TriggerMessage.Inside);
        for (var i = 0; i < all.Length; i++)
        {
            if (all[i].SeenIn == _looks)
            {
                if (wanted)
                    Still.Add(all[i]);
                all[kept++] = all[i];
            }
            else if (all[i].Holds)
                Gone.Add(all[i]);
        }
        CollectionsMarshal.SetCount(_known, kept);
    }

    private void Tell(Vector3 flown)
    {
        var arrival = collider.Arrivals;
        foreach (var contact in Gone)
            if (!Send(TriggerMessage.Left, contact, arrival))
                return;
        if (Come.Count > 0 && !(flown == Vector3.Zero ? TellOfComing(arrival) : TellAlong(flown, arrival)))
            return;
        foreach (var contact in Still)
            if (!Send(TriggerMessage.Inside, contact, arrival))
                return;
    }

    private bool TellOfComing(int arrival)
    {
        foreach (var contact in Come)
            if (contact.Holds)
                _known.Add(contact);
        foreach (var contact in Come)
            if (!Send(TriggerMessage.Entered, contact, arrival))
                return false;
        return true;
    }

    /// <summary>A swept trigger is placed at each contact while its object gets the message, and then moved on.</summary>
    private bool TellAlong(Vector3 flown, int arrival)
    {
        var thing = collider.Object;
        var (end, endLocally, length) = (thing.Position, thing.LocalPosition, flown.Length());
        foreach (var contact in Come)
        {
            if (!contact.Holds)
                continue;
            _known.Add(contact);
            thing.Position = end - flown * (1 - MathF.Max(contact.At, 0) / length);
            var moves = collider.Moves;
            if (!Send(TriggerMessage.Entered, contact, arrival))
                return false;
            // turned, moved or thrown back by what it hit: the rest of the way was never flown
            if (collider.Moves != moves)
                return false;
        }
        thing.LocalPosition = endLocally;
        return true;
    }

    /// <summary>Sends the message to every component of the trigger's own object; false once the trigger itself was switched off or restarted.</summary>
    private bool Send(TriggerMessage message, in Contact contact, int arrival)
    {
        for (var i = 0; i < collider.Object.ComponentSpan.Length; i++)
        {
            if (!collider.On || collider.Arrivals != arrival)
                return false;
            if (!contact.Holds)
                return true;
            var component = collider.Object.ComponentSpan[i];
            if (Hears(component.Kind, message))
                component.Call(message, contact.Other);
        }
        return collider.On && collider.Arrivals == arrival;
    }

    private bool AnybodyHears(TriggerMessage message)
    {
        foreach (var component in collider.Object.ComponentSpan)
            if (Hears(component.Kind, message))
                return true;
        return false;
    }

    private static bool Hears(ComponentKind kind, TriggerMessage message) => message switch
    {
        TriggerMessage.Entered => kind.HasEntered,
        TriggerMessage.Inside => kind.HasInside,
        _ => kind.HasLeft,
    };

    private struct Contact(Collider other, float at)
    {
        private readonly int _arrival = other.Arrivals;

        public readonly Collider Other = other;
        public readonly float At = at;
        public int SeenIn;

        /// <summary>False once the other side was switched off, also when it is on again.</summary>
        public readonly bool Holds => Other.On && Other.Arrivals == _arrival;

        public readonly bool Is(Collider collider) => Other == collider && collider.Arrivals == _arrival;
    }
}
