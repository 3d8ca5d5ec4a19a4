namespace Vantrel.Engine.View;

/// <summary>Draws a mesh where its object is, once or as many instances.</summary>
public class MeshRenderer : Component
{
    public required Mesh Mesh { get; set; }
    public required Material Material { get; set; }
    /// <summary>A simpler mesh to cast its shadow, if that is good enough.</summary>
    public Mesh? ShadowMesh { get; init; }
    /// <summary>The shader tells them apart by gl_InstanceID.</summary>
    public int Instances { get; set; } = 1;
    /// <summary>Lower values are drawn first among objects of the same kind.</summary>
    public int Layer { get; set; }
    /// <summary>Values for this renderer only; they override those of the material.</summary>
    public ShaderValues Values { get; } = new();

    protected internal override void OnEnabled() => Host.Current.System<ViewSystem>().Renderers.Add(this);
    protected internal override void OnDisabled() => Host.Current.System<ViewSystem>().Renderers.Remove(this);

    /// <summary>Called before each rendering, for anything that is only computed when visible.</summary>
    protected virtual void BeforeDrawing(Camera camera) { }

    /// <summary>Prepares for rendering. Returns false if there is nothing to draw, or if preparing failed.</summary>
    public bool Prepare(Camera camera)
    {
        Action<MeshRenderer, Camera> prepare = static (renderer, camera) => renderer.BeforeDrawing(camera);
        try
        {
            prepare(this, camera);
            return Instances > 0;
        }
        catch (Exception fault)
        {
            Host.Current.Report(this, prepare, fault);
            return false;
        }
    }
}
