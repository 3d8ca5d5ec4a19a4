using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// A team's captain on display. Clicking him switches to the next kit: home, away, every kit the player owns and, if there are more for
/// sale, one of those as a teaser.
/// </summary>
internal sealed class QuickMatchPlayerModel : Component
{
    private const float Blend = 0.25f;
    /// <summary>The position of the third kit, which can't be chosen by clicking.</summary>
    private const int Third = -1;
    /// <summary>Performed in turn whenever he changes his kit.</summary>
    private static readonly BodyClip[] s_gestures = [BodyClips.Get("gesture_thumb"), BodyClips.Get("gesture_clap")];

    private readonly Figure _figure;
    private readonly StandingPlayer _place;
    private TeamJersey?[] _alternativeKits = [];
    private int[] _alternativeKitsIds = [];
    private bool _canBuyKit, _isKeeper;
    private HeadLook _face = HeadLook.Default;
    private int _position, _shown, _gesture;
    private float _gestureBegan = float.NegativeInfinity;

    private QuickMatchPlayerModel(Figure figure, StandingPlayer place) => (_figure, _place) = (figure, place);

    /// <param name="facing">Degrees from the camera.</param>
    /// <param name="start">Animation offset in seconds, so that two captains don't move in sync.</param>
    public static GameObject Create(PlayerStand stand, float facing = 0, float start = 0)
    {
        var figure = new Figure { Look = new() { Kit = Kit.Parse("plain #FFFFFF #FFFFFF") }, Blinks = true };
        var place = new StandingPlayer { Spot = stand.Spot, Facing = facing };
        var model = new QuickMatchPlayerModel(figure, place) { Stand = stand };
        figure.Adjust = pose =>
        {
            BodyClips.Get("idle").Sample(start + Time.UnscaledNow, pose);
            s_gestures[model._gesture].SampleOver(Time.UnscaledNow - model._gestureBegan, pose, Blend);
        };
        return new("player") { Active = false, Components = [place, figure, model] };
    }

    /// <summary>Raised after every change of kit.</summary>
    public Signal KitChanged { get; } = new();

    /// <summary>His place on the screen. Pages that show the same team hand him over.</summary>
    public required PlayerStand Stand
    {
        get;
        set
        {
            field = value;
            _place.Spot = value.Spot;
            value.Spot.Clicked = value.Swap.Clicked = () => CycleKitType(1);
            value.Shop.Clicked = static () => MainMenu.Instance?.ShopClicked(tab: 2);
            Dress();
        }
    }

    public TeamDefinition? Team { get; private set; }
    /// <summary>The player has chosen his kit for this team.</summary>
    public bool IsDressedByHand { get; set; }
    /// <summary>Clicking him skips any kit for which this is false.</summary>
    public Predicate<Kit> MayWear { get; set; } = static _ => true;
    public KitType CurrentKitType => _position switch { Third => KitType.Third, < 2 => (KitType)_position, _ => KitType.Alternative };
    /// <summary>The kit's shop id; 0 for the team's own kits.</summary>
    public int AlternativeKitId => _position < 2 ? 0 : _alternativeKitsIds.ElementAtOrDefault(_position - 2);
    /// <summary>He is wearing a kit that can only be previewed.</summary>
    public bool IsOnLockedKit => IsLocked(_position);
    public TeamJersey? CurrentKit => KitAt(_position);

    /// <summary>Makes a button that continues look disabled while he wears a locked kit. Pressing it then shakes the lock.</summary>
    public void Guard(Button button, Action goOn)
    {
        button.Clicked = () =>
        {
            if (IsOnLockedKit) Stand.ShakeLock();
            else goOn();
        };
        KitChanged.Add(() => button.Pose = IsOnLockedKit ? ControlState.Disabled : null);
    }

    private bool IsLocked(int position) => _canBuyKit && position == KitsCount - 1;
    private int KitsCount => _alternativeKits.Length + 2;
    private TeamJersey? KitAt(int position) => position switch
    {
        Third => Team?.ThirdJersey,
        0 => Team?.HomeJersey,
        1 => Team?.AwayJersey,
        _ => _alternativeKits[position - 2],
    };

    /// <summary>Updates the list of owned kits: a player who went to the shop for a kit comes back wearing it.</summary>
    public void Show()
    {
        Object.Active = true;
        int[] owned = _alternativeKitsIds;
        bool wasTempted = IsOnLockedKit;
        SetCurrentKit(CurrentKitType, AlternativeKitId);
        if (wasTempted && _alternativeKitsIds.Except(owned).FirstOrDefault() is > 0 and var bought) SetCurrentKit(KitType.Alternative, bought);
    }

    public void Hide() => Object.Active = false;

    public void TeamChanged(TeamDefinition team)
    {
        // A locked kit was only looked at, and would stop the player from choosing the next team.
        if (IsOnLockedKit) _position = 0;
        (Team, _isKeeper, IsDressedByHand) = (team, false, false);
        bool isCaptain = Database.Players.GetTeamCaptain(team.ID, out var player);
        if (player == null)
        {
            Dress();
            return;
        }
        var names = GivenNames.Of(player);
        Wear(player, names.Last, names.Number, isCaptain);
    }

    /// <summary>Shows another footballer of the team, with his edited name.</summary>
    public void Wear(TeamPlayerDefinition player, string name, int number, bool isCaptain, bool isKeeper = false)
    {
        var man = player.RefPlayer;
        // The same footballer keeps his face.
        if (_shown != player.PlayerId) _face = Database.Faces.GetLevelDataById(man.FaceId)?.RandomFace ?? HeadLook.Default;
        (_shown, _isKeeper) = (player.PlayerId, isKeeper);
        _figure.Look = _figure.Look with
        {
            Head = _face,
            Name = Capitals.Of(name),
            Number = number,
            Height = man.Height,
            Build = man.Build,
            IsCaptain = isCaptain,
            IsKeeper = isKeeper,
        };
        Dress();
    }

    /// <param name="facing">Degrees from the viewer.</param>
    public void TurnTo(float facing) => _place.Facing = facing;

    /// <param name="kitId">A shop kit. If it is not owned, the home kit is used.</param>
    public void SetCurrentKit(KitType type, int kitId = 0)
    {
        _canBuyKit = Database.Shop.GetAllUnlockedKits(out _alternativeKits, out _alternativeKitsIds, noShop: MainMenu.Instance?.Has(MenuContext.Shop) != true);
        int owned = kitId > 0 ? Array.IndexOf(_alternativeKitsIds, kitId) : -1;
        _position = type switch { KitType.Third => Third, KitType.Alternative => owned >= 0 ? owned + 2 : 0, _ => (int)type };
        Dress();
    }

    /// <param name="step">-1 for the previous kit, 1 for the next one.</param>
    public void CycleKitType(int step)
    {
        int before = _position, next = Enumerable.Range(1, KitsCount).Select(steps => (before + KitsCount + steps * step) % KitsCount)
            .FirstOrDefault(position => IsLocked(position) || KitAt(position) is not { } kit || MayWear(kit.Kit), before);
        (IsDressedByHand, _position) = (true, next);
        MainMenu.Click();
        Dress();
        if (!IsOnLockedKit) (_gesture, _gestureBegan) = ((_gesture + 1) % s_gestures.Length, Time.UnscaledNow);
    }

    /// <summary>The kit shown as a teaser.</summary>
    private static Kit InShadow(Kit kit) => new(kit.Pattern, Dark(kit.Body), Dark(kit.Second), Dark(kit.Trim))
    {
        Collar = kit.Collar,
        Shorts = Dark(kit.Shorts),
        Socks = Dark(kit.Socks),
        Ink = Dark(kit.Ink),
    };
    private static SKColor Dark(SKColor color) => color.Mix(Palette.Night, 0.8f);

    private void Dress()
    {
        if (Team == null || CurrentKit is not { } kit) return;
        _figure.Look = _figure.Look with { Kit = _isKeeper ? Database.Teams.GoalieJerseys2ndGen[0] : IsOnLockedKit ? InShadow(kit.Kit) : kit.Kit };
        Stand.IsLocked = IsOnLockedKit;
        Stand.Kit.Text = Loc.Get(CurrentKitType switch
        {
            KitType.Home => "home_kit",
            KitType.Away => "away_kit",
            KitType.Third => "third_kit",
            _ => "alternative_kit",
        });
        Stand.Count.Text = _position == Third ? "" : $"{_position + 1}/{KitsCount}";
        KitChanged.Raise();
    }
}
