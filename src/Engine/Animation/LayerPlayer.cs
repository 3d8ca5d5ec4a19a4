/*
 * Runs the states of one layer through time and blends their poses. Advance reports pending
 * entries and exits, takes transitions that are due, moves to the next event or deadline, fires
 * what is due there and repeats until the frame is used up. The states are in _plays, which Pose
 * and the queries only read. Callbacks may call Play or stop the layer in the middle of this, so
 * CallEvents, Take and EndChange compare _version around them and give up their own step when it
 * has changed.
 */
namespace Vantrel.Engine.Animation;

/// <summary>One layer of one animator. Time advances from one event to the next, so that the result doesn't depend on the frame length.</summary>
internal sealed class LayerPlayer
{
    /// <summary>
    /// The current state and up to three that are fading out.
    /// </summary>
    private const int MaxPlays = 4;
    /// <summary>
    /// Bounds the loops of Advance and Notify, so that transitions or callbacks that keep causing
    /// each other can't hang the frame.
    /// </summary>
    private const int MaxHappenings = 64;
    /// <summary>
    /// Tolerance for rounding, used for blend seconds as well as for fractions of a motion.
    /// </summary>
    private const double Instant = 1e-6;

    private readonly Animator _animator;
    private readonly LayerPlan _plan;
    private readonly int _index;
    private readonly StateNotifier _notifier;
    private readonly Func<int, StateInfo> _describe;

    // The last one is the state that is playing; during a transition, the ones before it are being blended out.
    private readonly PlayingState[] _plays = new PlayingState[MaxPlays];
    /// <summary>
    /// 0 means stopped, 1 a single state, more a running transition.
    /// </summary>
    private int _count;
    private int _change;
    private float _blend;
    private double _blended;

    private (PlayingState[] Plays, int Change, float Blend, double Blended) _kept = ([], 0, 0, 0);

    // Incremented whenever the state changes, to notice when a callback has changed it.
    private int _version;

    public LayerPlayer(Animator animator, LayerPlan plan, int index)
    {
        (_animator, _plan, _index) = (animator, plan, index);
        Weight = plan.Layer.Weight;
        _notifier = new(animator, plan.States);
        // Kept in a field because each conversion of the method to a delegate would allocate a new
        // one.
        _describe = Describe;
    }

    public float Weight { get; set; }

    /// <summary>The root motion of the last frame, and how much of it this layer determines.</summary>
    public RootStep Root { get; private set; }
    public float RootShare { get; private set; }

    /// <summary>Whether the pose may have changed since this was last cleared.</summary>
    public bool HasMoved { get; set; }

    public bool IsPlaying => _count > 0;
    private bool IsChanging => _count > 1;
    private ref PlayingState Playing => ref _plays[_count - 1];
    /// <summary>The state that a running transition leaves, otherwise the one that is playing.</summary>
    private ref PlayingState Leaving => ref _plays[Math.Max(0, _count - 2)];
    /// <summary>
    /// A blend of no length counts as finished, which also avoids dividing by zero.
    /// </summary>
    private float Progress => _blend <= 0 ? 1 : (float)Math.Min(1, _blended / _blend);

    // ---- Queries and orders ----------------------------------------------------------------------------------------

    public StateInfo State => _count == 0 ? default : Describe(Leaving);
    public StateInfo Next => IsChanging ? Describe(Playing) : default;
    public TransitionInfo Transition => IsChanging ? new(_change, Progress, _blend) : default;

    private StateInfo Describe(in PlayingState play) => new(_plan.States[play.State].Hash, (float)play.Time, play.Mirrored);

    /// <summary>
    /// Searches from the newest, because a restarted state can be in the list twice. A state that
    /// is no longer there is described at time 0.
    /// </summary>
    private StateInfo Describe(int state)
    {
        for (int i = _count - 1; i >= 0; i--)
        {
            if (_plays[i].State == state) return Describe(_plays[i]);
        }
        return Describe(new PlayingState { State = state });
    }

    /// <summary>
    /// The lower limit keeps the divisions in Move and UntilNext finite.
    /// </summary>
    private float LengthOf(AnimatorState state) => state.Motion is { } motion ? Math.Max(0.0001f, motion.Length(_animator.Parameters)) : 1;
    private float SpeedOf(AnimatorState state) => state.SpeedBy is { } factor ? state.Speed * _animator.Parameters[factor] : state.Speed;

    public bool Has(int state) => _plan.IndexOf(state) >= 0;

    /// <summary>Callbacks for the new state run when time next advances.</summary>
    public void Play(int state, float at)
    {
        // Dropping everything first makes this a cut without a blend. The state must exist, as
        // IndexOf gives -1 for an unknown hash.
        _count = 0;
        Push(_plan.IndexOf(state), at);
    }

    public void Show(in StateInfo state)
    {
        _count = 0;
        // This overload of Push ignores the state's start and mirroring parameters, so the
        // recorded values stay as they are.
        Push(_plan.IndexOf(state.Hash), state.Time, state.Mirrored);
    }

    public void Show(in TransitionInfo change, in StateInfo next)
    {
        // BeginChange needs a playing state to blend from.
        if (!IsPlaying) Start();
        BeginChange(change.Seconds, change.Hash);
        Push(_plan.IndexOf(next.Hash), next.Time, next.Mirrored);
        // Has to come after BeginChange, which sets it to 0. A progress of 0.25 in a blend of 0.4
        // s gives 0.1 s.
        _blended = change.Progress * change.Seconds;
    }

    /// <summary>
    /// Cut to the states in use, so that the length tells Restore the count.
    /// </summary>
    public void Keep() => _kept = ([.. _plays.AsSpan(0, _count)], _change, _blend, _blended);

    public void Restore()
    {
        _kept.Plays.CopyTo(_plays, 0);
        (_count, _change, _blend, _blended) = (_kept.Plays.Length, _kept.Change, _kept.Blend, _kept.Blended);
        _version++;
        HasMoved = true;
    }

    public void Start() => Play(_plan.States[0].Hash, 0);

    /// <summary>Reports the exits that are still pending.</summary>
    public void Stop()
    {
        // Comes before the states are dropped, because the exits are described from them.
        _notifier.LeaveAll(_describe);
        _count = 0;
        _version++;
    }

    // ---- Time ------------------------------------------------------------------------------------------------------

    public void Advance(double seconds)
    {
        (Root, RootShare) = (default, 0);
        double left = seconds;
        // Play and Show only change the list of states; their exits and entries are reported here,
        // before time moves.
        Notify();
        for (int i = 0; i < MaxHappenings && _count > 0; i++)
        {
            while (i < MaxHappenings && TakeWay()) i++;
            if (_count == 0) return;
            // With 0.05 s left and an event in 0.02 s, this round moves 0.02 s and the next ones
            // use the other 0.03 s, perhaps in another state.
            double step = Math.Min(left, UntilNext());
            Move(step, (float)(step / seconds));
            left -= step;
            CallEvents();
            if (IsChanging && _blended >= _blend - Instant) EndChange();
            if (left <= 0) break;
        }
        _notifier.Update(_describe);
    }

    private void Move(double step, float share)
    {
        _blended += step;
        float progress = Smooth(Progress);
        var whole = default(RootStep);
        for (int i = 0; i < _count; i++)
        {
            ref var play = ref _plays[i];
            var state = _plan.States[play.State];
            double from = play.Time;
            // Time is a fraction of the length: 0.1 s at speed 2 in a motion of 0.5 s adds 0.4.
            // Loops count on past 1.
            play.Time += step * SpeedOf(state) / LengthOf(state);
            if (state.Motion is not { } motion) continue;
            // A motion without loops or parts that has reached its end holds its last pose, so
            // nothing needs to be sampled again.
            HasMoved |= IsChanging || motion.Loops || from < 1 || motion.Parts.Count > 0;
            if (!_plan.MovesRoot || !motion.MovesRoot || step <= 0) continue;
            float weight = WeightOf(i, progress);
            var way = Way(motion, from, play.Time);
            whole += (play.Mirrored ? way.Mirrored : way) * weight;
            // Adds up to 1 when states that move the root had the full weight for the whole frame;
            // the animator reduces the lower layers' movement by this.
            RootShare += weight * share;
        }
        Root = Root.Then(whole);
    }

    /// <summary>
    /// Splits a looping range at the ends of its rounds: from 0.8 to 2.3 becomes 0.8 to 1, 0 to 1
    /// and 0 to 0.3. A motion that doesn't loop stops moving at 1.
    /// </summary>
    private RootStep Way(Motion motion, double from, double to)
    {
        var parameters = _animator.Parameters;
        if (!motion.Loops) return from >= 1 ? default : motion.Root((float)from, (float)Math.Min(1, to), parameters);
        var way = default(RootStep);
        for (double round = Math.Floor(from); from < to; from = ++round)
        {
            way = way.Then(motion.Root((float)(from - round), (float)Math.Min(1, to - round), parameters));
        }
        return way;
    }

    /// <summary>
    /// The shares of the fading states add up to 1, so all weights do too: shares of 0.4 and 0.6 at
    /// progress 0.5 give 0.2 and 0.3, and the new state gets 0.5.
    /// </summary>
    private float WeightOf(int play, float progress) =>
        !IsChanging ? 1 : play == _count - 1 ? progress : _plays[play].Share * (1 - progress);

    /// <summary>
    /// Eases in and out: 0.25 becomes about 0.16, while 0, 0.5 and 1 stay.
    /// </summary>
    private static float Smooth(float progress) => progress * progress * (3 - 2 * progress);

    /// <summary>Seconds until the next event, the end of the transition or the next point at which the state may be left.</summary>
    private double UntilNext()
    {
        ref var play = ref Playing;
        var state = _plan.States[play.State];
        double until = IsChanging ? Math.Max(0, _blend - _blended) : double.PositiveInfinity;
        double pace = SpeedOf(state) / LengthOf(state);
        // A state that stands still reaches no event, so only the end of a blend can limit the
        // step.
        if (pace <= 0) return until;

        double next = NextCall(ref play, out _);
        if (!IsChanging)
        {
            foreach (var way in _plan.From[play.State])
            {
                // Points already passed need no stop, because TakeWay checks those transitions in
                // each round anyway.
                if (way.Transition.After > play.Time) next = Math.Min(next, way.Transition.After);
            }
        }
        // Turns a fraction into seconds: from 0.5 to 0.75 at a pace of 0.5 per second takes 0.5 s.
        return Math.Min(until, Math.Max(0, next - play.Time) / pace);
    }

    // ---- Events ----------------------------------------------------------------------------------------------------

    /// <summary>When the next event of the playing state is due.</summary>
    private double NextCall(ref PlayingState play, out ClipEvent? call)
    {
        call = null;
        if (_plan.States[play.State].Motion is not { } motion) return double.PositiveInfinity;
        var heard = motion.Leading(_animator.Parameters);
        var events = heard.Events;
        if (events.Count == 0) return double.PositiveInfinity;
        float length = heard.Length(_animator.Parameters);
        // For a new state or another leading motion, counting starts again at the current time,
        // and events before it are skipped instead of fired late.
        if (heard != play.EventSource)
        {
            play.EventSource = heard;
            play.Calls = (int)play.Time * events.Count;
            while (TimeOf(play.Calls) < play.Time - Instant) play.Calls++;
        }
        if (!heard.Loops && play.Calls >= events.Count) return double.PositiveInfinity;
        call = events[play.Calls % events.Count];
        return TimeOf(play.Calls);

        // Numbers run on through the loops: with 3 events, number 7 is the second event of the
        // third round, due at 2 plus its fraction. An event past the end is due at the end.
        double TimeOf(int number) => number / events.Count + (double)Math.Min(1, events[number % events.Count].Time / length);
    }

    private void CallEvents()
    {
        int version = _version;
        while (_count > 0 && version == _version && NextCall(ref Playing, out var call) <= Playing.Time + Instant)
        {
            // Counted before the call, because afterwards Playing may be another state or none.
            Playing.Calls++;
            _animator.Call(call!);
        }
    }

    // ---- Transitions -----------------------------------------------------------------------------------------------

    private bool TakeWay()
    {
        if (_count == 0) return false;
        foreach (var way in _plan.FromAny)
        {
            if ((way.Target != Playing.State || way.Transition.Restarts) && Take(way)) return true;
        }
        // The state's own transitions wait for the blend to end; only those from any state can
        // interrupt it.
        if (IsChanging) return false;
        foreach (var way in _plan.From[Playing.State])
        {
            if (Playing.Time >= way.Transition.After - Instant && Take(way)) return true;
        }
        return false;
    }

    private bool Take(in LayerPlan.Way way)
    {
        var parameters = _animator.Parameters;
        var conditions = way.Transition.Conditions.AsSpan();
        foreach (ref readonly var condition in conditions)
        {
            if (!condition.Holds(parameters, _index)) return false;
        }
        // Triggers are used up only once all conditions hold, so a transition that isn't taken
        // leaves them set.
        foreach (ref readonly var condition in conditions)
        {
            if (condition.Comparison == Comparison.Fired) parameters.Take(condition.Parameter, _index);
        }
        int version = _version;
        // The state being left gets its exit now, because the one still blending in takes its
        // place as Leaving.
        if (IsChanging) _notifier.Leave(Leaving.State, _describe);
        // On a restart both states have the same index, so the exit has to be reported explicitly.
        if (way.Target == Playing.State) _notifier.Leave(way.Target, _describe);
        // A callback has already changed the state, so this transition is given up, but it still
        // counts as a happening.
        if (version != _version) return true;
        BeginChange(way.Transition.Blend ?? _plan.Layer.Blend, way.Transition.Hash);
        Push(way.Target, way.Transition.StartAt);
        if (_blend <= 0) EndChange();
        else Notify();
        return true;
    }

    private void BeginChange(float seconds, int name)
    {
        if (IsChanging)
        {
            // Interrupted: the new transition starts from the current blend.
            float progress = Smooth(Progress);
            for (int i = 0; i < _count; i++) _plays[i].Share = WeightOf(i, progress);
        }
        else
        {
            Playing.Share = 1;
        }
        (_change, _blend, _blended) = (name, seconds, 0);
    }

    private void Push(int state, float at)
    {
        var plan = _plan.States[state];
        var parameters = _animator.Parameters;
        // Mirroring by parameter on a state that is already mirrored cancels out.
        Push(state, at + (plan.StartAt is { } start ? parameters[start] : 0), plan.Mirrored ^ (plan.MirroredBy is { } mirrored && parameters[mirrored]));
    }

    private void Push(int state, float time, bool mirrored)
    {
        _version++;
        HasMoved = true;
        if (_count == MaxPlays) DropFaintest();
        // EventSource stays unset, which makes NextCall find the first event from the starting
        // time on.
        _plays[_count++] = new() { State = state, Time = time, Mirrored = mirrored };
    }

    /// <summary>Makes room by dropping the state with the lowest weight among those being blended out.</summary>
    private void DropFaintest()
    {
        int faintest = 0;
        // Leaves out the last state, which is about to become the one being left.
        for (int i = 1; i < _count - 1; i++)
        {
            if (_plays[i].Share < _plays[faintest].Share) faintest = i;
        }
        // Scales the others up to a sum of 1 again: without a share of 0.2, one of 0.4 becomes
        // 0.5.
        float rest = 1 - _plays[faintest].Share;
        _plays.AsSpan((faintest + 1).._count).CopyTo(_plays.AsSpan(faintest));
        _count--;
        for (int i = 0; i < _count; i++) _plays[i].Share /= rest;
    }

    private void EndChange()
    {
        int version = _version;
        // After a restart the two are equal and Take has already reported the exit.
        if (Leaving.State != Playing.State) _notifier.Leave(Leaving.State, _describe);
        if (version != _version) return;
        _plays[0] = Playing;
        _count = 1;
        HasMoved = true;
        Notify();
    }

    /// <summary>Reports exits and entries until all are up to date; a callback may change the state again.</summary>
    private void Notify()
    {
        for (int i = 0; i < MaxHappenings && _count > 0; i++)
        {
            // Both states are read again in each round, since a callback may have replaced them.
            if (!_notifier.NotifyOne(Leaving.State, Playing.State, _describe)) return;
        }
    }

    // ---- Pose ------------------------------------------------------------------------------------------------------

    /// <summary>Applies this layer on top of the pose of the layers below.</summary>
    public void Pose(Span<float> pose, ReadOnlySpan<float> rest)
    {
        var layer = _plan.Layer;
        if (Weight <= 0 || _count == 0) return;
        Span<float> below = stackalloc float[pose.Length], one = stackalloc float[pose.Length];
        // An additive layer measures its changes from the rest pose, others from the pose below.
        if (layer.Additive) rest.CopyTo(below);
        else pose.CopyTo(below);

        float progress = Smooth(Progress);
        for (int i = 0; i < _count; i++)
        {
            ref var play = ref _plays[i];
            float weight = WeightOf(i, progress) * Weight;
            if (weight <= 0 || _plan.States[play.State].Motion is not { } motion) continue;
            below.CopyTo(one);
            // Mirrored twice, so anything the motion doesn't set stays as it was.
            if (play.Mirrored) _animator.Machine.Mirror(one);
            motion.Sample((float)(motion.Loops ? play.Time - Math.Floor(play.Time) : Math.Min(1, play.Time)), _animator.Parameters, one);
            if (play.Mirrored) _animator.Machine.Mirror(one);
            // Each state adds its weighted difference from the same base, so their order doesn't
            // matter. From 10 below to 20 in the motion, a weight of 0.25 gives 12.5.
            for (int c = 0; c < pose.Length; c++) pose[c] += (one[c] - below[c]) * weight * (_plan.Mask is { } mask ? mask[c] : 1);
        }
    }
}
