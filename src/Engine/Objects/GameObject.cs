using System.Numerics;
using System.Runtime.InteropServices;

namespace Vantrel.Engine;

/// <summary>A node in the scene tree: a position in the world, an active flag, and the components that define what it does.</summary>
public class GameObject : LiveObject
{
    private readonly List<Component> _components = [];
    private readonly List<GameObject> _children = [];
    private GameObject? _parent;
    private bool _active = true;
    private Vector3 _position, _scale = Vector3.One;
    private Quaternion _rotation = Quaternion.Identity;
    private Matrix4x4 _world;
    private bool _worldKnown;

    public GameObject(string name = "") => Name = name.Length > 0 ? name : GetType().Name;

    public string Name { get; set; }
    public int Layer { get; set; }
    public string Tag { get; set; } = "";
    /// <summary>Survives scene changes. Only has an effect on root objects.</summary>
    public bool SurvivesScenes { get; set; }

    public IReadOnlyList<Component> Components
    {
        get => _components;
        init { foreach (var component in value) Attach(component); }
    }

    public IReadOnlyList<GameObject> Children
    {
        get => _children;
        init { foreach (var child in value) Adopt(child, _children.Count); }
    }

    /// <summary>The children, for allocation-free loops that neither add nor remove any.</summary>
    protected ReadOnlySpan<GameObject> EachChild => CollectionsMarshal.AsSpan(_children);

    public GameObject? Parent => _parent;
    internal Scene? Scene { get; set; }
    /// <summary>Part of a scene, as opposed to a tree still being built.</summary>
    public bool IsPlaced { get; private set; }
    /// <summary>Whether its components have been created, which happens when it first becomes active.</summary>
    internal bool IsAwake { get; private set; }

    // ---- Active ----------------------------------------------------------------------------------------------------

    /// <summary>The object's own active flag; it only takes effect while all its parents are active too.</summary>
    public bool Active
    {
        get => _active;
        set
        {
            if (_active == value) return;
            _active = value;
            OnSwitched();
            if (!IsPlaced || _parent is { ActiveInTree: false }) return;
            if (value) Wake();
            else Sleep();
        }
    }

    public bool ActiveInTree
    {
        get
        {
            for (var at = this; at != null; at = at._parent)
            {
                if (!at._active) return false;
            }
            return true;
        }
    }

    // ---- Position in the world -------------------------------------------------------------------------------------

    public Vector3 Position { get => _position; set { _position = value; Moved(); OnMoved(); } }
    public Quaternion Rotation { get => _rotation; set { _rotation = value; Moved(); OnMoved(); } }
    public Vector3 Scale { get => _scale; set { _scale = value; Moved(); OnMoved(); } }

    /// <summary>Pitch, yaw and roll in degrees, 0 to 360.</summary>
    public Vector3 Angles { get => Geometry.ToAngles(_rotation); set => Rotation = Geometry.FromAngles(value); }

    public Matrix4x4 World
    {
        get
        {
            if (_worldKnown) return _world;
            var local = Matrix4x4.CreateScale(_scale) * Matrix4x4.CreateFromQuaternion(_rotation);
            local.Translation = _position;
            _world = _parent == null ? local : local * _parent.World;
            _worldKnown = true;
            return _world;
        }
    }

    public Vector3 WorldPosition
    {
        get => World.Translation;
        set
        {
            if (!float.IsFinite(value.X + value.Y + value.Z)) ThrowNotFinite(value);
            Position = _parent == null ? value : _parent.ToLocal(value);
        }
    }

    public Quaternion WorldRotation
    {
        get => _parent == null ? _rotation : Quaternion.Normalize(_parent.WorldRotation * _rotation);
        set
        {
            if (!float.IsFinite(value.X + value.Y + value.Z + value.W)) ThrowNotFinite(value);
            Rotation = _parent == null ? value : Quaternion.Normalize(Quaternion.Conjugate(_parent.WorldRotation) * value);
        }
    }

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, WorldRotation);
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, WorldRotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, WorldRotation);

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, World);
    public Vector3 ToLocal(Vector3 world) => Matrix4x4.Invert(World, out var back) ? Vector3.Transform(world, back) : world;

    /// <summary>A single NaN would spread to cameras and physics, and nothing would be visible any more.</summary>
    private void ThrowNotFinite<T>(T value) => throw new ArgumentException($"\"{Name}\" can't be placed at {value}.");

    private void Moved()
    {
        if (!_worldKnown) return;
        _worldKnown = false;
        foreach (var child in _children) child.Moved();
    }

    // ---- Tree ------------------------------------------------------------------------------------------------------

    /// <summary>Moves the object under another one, or to the roots of its scene.</summary>
    public void SetParent(GameObject? parent, bool keepWorld = true)
    {
        if (parent == _parent) return;
        for (var at = parent; at != null; at = at._parent)
        {
            if (at == this) throw new InvalidOperationException($"\"{Name}\" can't stand below itself.");
        }
        bool wasActive = IsPlaced && ActiveInTree;
        var (position, rotation) = (WorldPosition, WorldRotation);
        Leave();
        if (parent != null) parent.Adopt(this, parent._children.Count);
        else if (IsPlaced) Host.Current.Scenes.AddRoot(this);
        if (keepWorld) (WorldPosition, WorldRotation) = (position, rotation);
        OnParentChanged();

        if (parent is { IsPlaced: true } && !IsPlaced) Settle();
        if (!IsPlaced || ActiveInTree == wasActive) return;
        if (wasActive) Sleep();
        else Wake();
    }

    /// <summary>Replaces its children. The old ones are destroyed at the end of the frame; until then they are inactive and take up no space.</summary>
    public void ReplaceChildren(IEnumerable<GameObject> children)
    {
        foreach (var old in _children.ToArray())
        {
            old.Active = false;
            old.Destroy();
        }
        foreach (var child in children) child.SetParent(this, keepWorld: false);
    }

    /// <summary>Its position among its siblings; in the UI, later ones are drawn on top.</summary>
    public int SiblingIndex
    {
        get => _parent?._children.IndexOf(this) ?? 0;
        set
        {
            if (_parent == null) return;
            _parent._children.Remove(this);
            _parent._children.Insert(Math.Clamp(value, 0, _parent._children.Count), this);
            _parent.OnChildrenChanged();
        }
    }

    /// <summary>For subclasses that cache something about their surroundings.</summary>
    protected virtual void OnParentChanged() { }
    protected virtual void OnChildrenChanged() { }
    /// <summary>Its own position, rotation or scale was set.</summary>
    protected virtual void OnMoved() { }
    /// <summary>Its own active flag changed.</summary>
    protected virtual void OnSwitched() { }

    private void Adopt(GameObject child, int index)
    {
        if (child._parent != null) throw new InvalidOperationException($"\"{child.Name}\" already stands below \"{child._parent.Name}\".");
        child._parent = this;
        _children.Insert(index, child);
        child.Moved();
        OnChildrenChanged();
    }

    private void Leave()
    {
        Moved();
        Scene?.Roots.Remove(this);
        Scene = null;
        if (_parent == null) return;
        var parent = _parent;
        parent._children.Remove(this);
        _parent = null;
        parent.OnChildrenChanged();
    }

    // ---- Components and look-up ------------------------------------------------------------------------------------

    public T Add<T>(T component) where T : Component
    {
        Attach(component);
        if (IsAwake)
        {
            component.Create();
            if (ActiveInTree) component.Enable();
        }
        return component;
    }

    private void Attach(Component component)
    {
        if (component.HasObject) throw new InvalidOperationException($"{component} can't belong to \"{Name}\" too.");
        component.Object = this;
        _components.Add(component);
    }

    /// <summary>The first component of this type, or the object itself if it is of this type.</summary>
    public T? Get<T>() where T : class
    {
        if (this is T self) return self;
        foreach (var component in _components)
        {
            if (component is T found && !component.IsDestroyed) return found;
        }
        return null;
    }

    /// <summary>Like <see cref="Get{T}"/>, but throws if there is none.</summary>
    public T Need<T>() where T : class => Get<T>() ?? throw new InvalidOperationException($"\"{Name}\" has no {typeof(T).Name}.");

    public T? GetInParents<T>() where T : class
    {
        for (var at = this; at != null; at = at._parent)
        {
            if (at.Get<T>() is { } found) return found;
        }
        return null;
    }

    public T? GetInChildren<T>(bool inactive = false) where T : class
    {
        if (!_active && !inactive) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in _children)
        {
            if (child.GetInChildren<T>(inactive) is { } found) return found;
        }
        return null;
    }

    public void GetAllInChildren<T>(List<T> into, bool inactive = false) where T : class
    {
        if (!_active && !inactive) return;
        if (this is T self) into.Add(self);
        foreach (var component in _components)
        {
            if (component is T found && !component.IsDestroyed) into.Add(found);
        }
        foreach (var child in _children) child.GetAllInChildren(into, inactive);
    }

    /// <summary>The first descendant with this name.</summary>
    public GameObject? FindChild(string name)
    {
        foreach (var child in _children)
        {
            if (child.Name == name) return child;
            if (child.FindChild(name) is { } found) return found;
        }
        return null;
    }

    // ---- Lifecycle -------------------------------------------------------------------------------------------------

    /// <summary>Brings the finished tree to life: everything is created, parents first, and only then enabled.</summary>
    internal void Settle()
    {
        MarkPlaced();
        if (ActiveInTree) Wake();
    }

    private void MarkPlaced()
    {
        IsPlaced = true;
        foreach (var child in _children) child.MarkPlaced();
    }

    private void Wake()
    {
        CreateAll();
        EnableAll();
    }

    // Callbacks may add, move and toggle objects during the walk, so the count is re-read at each step.
    private void CreateAll()
    {
        if (!_active || IsDestroyed) return;
        IsAwake = true;
        for (int i = 0; i < _components.Count; i++) _components[i].Create();
        for (int i = 0; i < _children.Count; i++) _children[i].CreateAll();
    }

    private void EnableAll()
    {
        if (!_active || !IsAwake || IsDestroyed) return;
        for (int i = 0; i < _components.Count && _active; i++) _components[i].Enable();
        for (int i = 0; i < _children.Count && _active; i++) _children[i].EnableAll();
    }

    private void Sleep()
    {
        for (int i = 0; i < _components.Count; i++)
        {
            _components[i].Disable();
            _components[i].StopAll();
        }
        for (int i = 0; i < _children.Count; i++)
        {
            if (_children[i]._active) _children[i].Sleep();
        }
    }

    internal void DestroyNow()
    {
        if (IsDestroyed) return;
        IsLeaving = true;
        if (ActiveInTree) Sleep();
        DestroyAll();
        Leave();
    }

    private void DestroyAll()
    {
        for (int i = 0; i < _components.Count; i++) _components[i].DestroyNow();
        for (int i = 0; i < _children.Count; i++) _children[i].DestroyAll();
        IsDestroyed = true;
    }

    internal void Remove(Component component)
    {
        component.DestroyNow();
        _components.Remove(component);
    }

    public override string ToString() => $"{GetType().Name} \"{Name}\"";
}
