namespace Vantrel.Engine.View;

/// <summary>Shows a mesh where its object is, once or many times in one go.</summary>
public class MeshRenderer : Component
{
    public required Mesh Mesh { get; set; }
    public required Material Material { get; set; }
    /// <summary>A simpler mesh that throws its shadow, where one will do.</summary>
    public Mesh? ShadowMesh { get; init; }
    /// <summary>The shader tells them apart by gl_InstanceID.</summary>
    public int Instances { get; set; } = 1;
    /// <summary>Lower is drawn first among things of its kind.</summary>
    public int Layer { get; set; }
    /// <summary>Values of this one alone, over those of the material.</summary>
    public ShaderValues Values { get; } = new();

    protected internal override void OnEnabled() => Host.Current.System<ViewSystem>().Renderers.Add(this);
    protected internal override void OnDisabled() => Host.Current.System<ViewSystem>().Renderers.Remove(this);

    /// <summary>Before each picture, for what is only worked out when it is seen.</summary>
    protected virtual void BeforeDrawing(Camera camera) { }

    /// <summary>Gets ready for a picture; false if there is nothing to draw in it. One that fails is left out.</summary>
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
