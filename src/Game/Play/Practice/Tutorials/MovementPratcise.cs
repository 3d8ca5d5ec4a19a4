using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>The very first level: five gates to run through in order. It welcomes new users.</summary>
internal sealed class MovementPratcise : PratciseData
{
    private const string FirstRunKey = "pratciseFirstRun";
    private const string OnboardingTextFormat = "<size=60>{0}</size>\n{1}";
    private const float Lane = 7.5f, StopsAfter = 0.5f;
    /// <summary>How far past a gate he has missed it, and how far he may run on before the attempt is lost.</summary>
    private const float PastIt = 7, TooFar = 36;
    /// <summary>How many lanes lie on each side of the start, and how many a new user can cross on the way to the next gate.</summary>
    private const int Lanes = 2, Crossed = 2;
    /// <summary>Below the centre of the screen, where the new user's player is.</summary>
    private static readonly Vector2 s_greeting = new(0, -190);
    /// <summary>The opacity of the outline, the field and the number of gates that aren't next.</summary>
    private const float Later = 0.5f;

    private PratciseCheckpoint[] _gates = [];
    private Vector3[] _places = [];
    private SoccerPlayer _player = null!;
    private int _expected;
    private bool _isWelcome, _isCalledBack;

    private static Preferences Preferences => Host.Current.Storage.Preferences;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _gates = Ground.Zones("checkpoints");
        _places = [.. _gates.Select(gate => gate.Object.Position)];
        foreach (var gate in _gates) gate.ReachToPlayer();
        _player = Bring(TeamA, 1)[0];
        GiveBall(_player);
        HandOver(_player);
        Watch(Core.CameraModeDefaultNoTiltWithOffset, _player.Object);
        Hands.SetupControls(pass: false, shoot: false, special: false, jumpLeft: false, jumpRight: false, move: true);
    }

    public override void Restart(bool first)
    {
        if (first && Preferences.GetInt(FirstRunKey, 0) == 0) Welcome();
        Put(_player, Ground.One("startPosition"));
        GiveBall(_player);
        _expected = 1;
        int lane = 0;
        for (int i = 0; i < _gates.Length; i++)
        {
            _gates[i].Unmark();
            _gates[i].WhiteColors();
            if (i == _gates.Length - 1) break;
            lane = SpotPlacer.Lane(Math.Max(-Lanes, lane - Crossed), Math.Min(Lanes, lane + Crossed), lane);
            _gates[i].Object.Position = _places[i] + new Vector3(0, 0, Lane * lane);
        }
        ShowNext();
    }

    private void ShowNext()
    {
        StopCalling();
        for (int i = _expected - 1; i < _gates.Length; i++)
        {
            float seen = i == _expected - 1 ? 1 : Later;
            _gates[i].SetAlpha(PratciseCheckpoint.UsualOutline * seen, PratciseCheckpoint.UsualFill * seen, seen, instant: true);
        }
    }

    private void Welcome()
    {
        _isWelcome = true;
        Pratcise.Bubble.Setup(string.Format(OnboardingTextFormat, Loc.Get("menu_tutorial_0"), Loc.Get("onboarding_welcome")),
            s_greeting, autoTurn: false, PratciseBubbleDirection.Center, centerText: true);
    }

    /// <summary>The first tap of a new user only closes the welcome message.</summary>
    public override bool Prepare()
    {
        if (!_isWelcome) return true;
        _isWelcome = false;
        Preferences.SetInt(FirstRunKey, 1);
        Pratcise.Explain();
        return false;
    }

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (IsDecided || !Is(soccerPlayer, _player)) return;
        checkpoint.Mark();
        if (checkpoint.IntData == _expected)
        {
            _expected++;
            checkpoint.GreenColors(false);
            ShowNext();
            if (checkpoint.IntData == _gates.Length) Success();
        }
        else
        {
            checkpoint.RedColors();
            Miss();
        }
    }

    /// <summary>If he runs past a gate, the later ones disappear until he has turned back for it.</summary>
    protected override void Judge()
    {
        float past = _player.Position.X - _gates[_expected - 1].Object.WorldPosition.X;
        if (past > TooFar) Miss();
        else if (past > PastIt && !_isCalledBack) CallBack();
    }

    private void CallBack()
    {
        _isCalledBack = true;
        for (int i = _expected; i < _gates.Length; i++) _gates[i].SetAlpha(0, 0, 0, instant: true);
        var place = Ground.Layout.Bubble;
        Pratcise.Bubble.Setup(Failure.ZoneBehind(_expected), new(place[0], place[1]));
        Pratcise.Bubble.Show();
    }

    private void StopCalling()
    {
        if (_isCalledBack) Pratcise.Bubble.Hide();
        _isCalledBack = false;
    }

    private void Miss() => Fail(Failure.Zone(_expected), _gates[_expected - 1].Object.WorldPosition);

    protected override void Decided(bool won)
    {
        StopCalling();
        _player.Controller?.StopCharacterAfter(StopsAfter, force: false);
    }
}
