using System.Collections;
using Quendal.Abilities;
using Quendal.UI;

namespace Quendal.Dungeon;

/// <summary>Sets a trap off: once, on every call, or again and again. What then happens is bound to <see cref="OnTrapActivated"/>.</summary>
internal sealed class ActivateTrapModule : BaseTrapModule
{
    /// <summary>Game time is single precision: a wait that is over may read a hair short, and would cost the trap a whole period.</summary>
    private const float Rounding = 0.001f;

    private float _lastActivationTime;
    private float _availableFirstActivationTime;
    private Routine? _activationCouroutine;
    private List<TrapMark>? _marks;

    public Action? OnTrapActivated { get; set; }

    public bool ActivateOnStart { get; init; }

    /// <summary>Seconds after the room is prepared in which nothing sets it off.</summary>
    public float ActivateOnStartDelay { get; init; }

    /// <summary>False for a trap that goes off only once.</summary>
    public bool Reactivable { get; init; }

    /// <summary>Once set off, it goes off again after every cooldown.</summary>
    public bool ReactivableAutomatic { get; init; }

    public float ReactivationCooldown { get; init; } = 1;

    public bool CanActivate { get; set; } = true;

    /// <summary>The key of what is told of it from the room's beginning on: it does not come out of nothing, and waits until that was read.</summary>
    public string? Words { get; set; }

    /// <summary>While it says so the trap is not set off, but as soon as it no longer does.</summary>
    public Func<bool>? HasToWait { get; set; }

    /// <summary>
    /// It strikes where the hero is, wherever that may be. So it waits until nobody asks him for anything, and nothing else is about to strike beside him.
    /// </summary>
    public bool SeeksHero { get; set; }

    /// <summary>It would drive the hero away from where he was told to be, or join those who strike there already.</summary>
    private bool IsInTheWay => SeeksHero
        ? AskingAbility.Current is not null || Warnings.CountAround(HerosWay.Here, Warnings.Nearby) > 0
        : (BiddingAbility.Now is { Haven: var (place, radius) } && Covers(place, radius))
            || (Warnings.AreMany && Covers(HerosWay.Here, Warnings.Nearby));

    public override void RoundStarted()
    {
        base.RoundStarted();
        _lastActivationTime = Clock.Time - ReactivationCooldown - ActivateOnStartDelay;
        _availableFirstActivationTime = Clock.Time + ActivateOnStartDelay;
        if (ActivateOnStart)
            ActivateTrap(ActivateOnStartDelay);
    }

    public bool CanActivateTrap() =>
        CanActivate && Clock.Time + Rounding >= Math.Max(_availableFirstActivationTime, _lastActivationTime + ReactivationCooldown);

    /// <summary>Does nothing until the cooldown of the last call is over.</summary>
    public void ActivateTrap(float delay)
    {
        if (_activationCouroutine is not { IsRunning: true })
            _activationCouroutine = Run(IE_Activate(delay));
    }

    public void StopActivationTrap() => _activationCouroutine?.Stop();

    protected override void HandleRoomCleared() => CanActivate = false;

    private bool IsRead()
    {
        if (Words is null || !CanActivate || RunScreens.Get<CaptionController>() is not { } captions)
            return true;
        captions.Tell(Words, CaptionWeight.Boss);
        return captions.HasRead(Words);
    }

    private bool Covers(Vector3 place, float radius) =>
        (_marks ??= [.. Controller.Object.GetBelow<TrapMark>(inactiveToo: true)]).Exists(mark => mark.Covers(place, radius));

    private IEnumerator IE_Activate(float delay)
    {
        for (var begins = Clock.Time + delay - Rounding; Clock.Time < begins | !IsRead();)
            yield return null;
        var cooldown = After.Seconds(ReactivationCooldown);
        do
        {
            while (CanActivate && (HasToWait?.Invoke() == true || IsInTheWay || SidingsAbility.AreRailsTaken))
                yield return null;
            if (CanActivateTrap() && OnTrapActivated is { } activated)
            {
                activated();
                CanActivate &= Reactivable;
            }

            yield return cooldown;
        }
        while (ReactivableAutomatic);
    }
}
