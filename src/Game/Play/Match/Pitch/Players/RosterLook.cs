using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>How a player from a roster looks on the pitch: his own face, and the name and number the user has given him.</summary>
public static class RosterLook
{
    /// <summary>Players missing from the catalogue have a number but no name, and a face typical of their team.</summary>
    public static FigureLook Of(TeamPlayerDefinition? entry, TeamDefinition? team, TeamSide side, Kit kit, int number, bool isKeeper, int captainId)
    {
        var faces = Database.Faces;
        var head = (entry is { FaceId: > 0 } ? faces.GetLevelDataById(entry.FaceId)?.RandomFace : null)
            ?? (team is { FaceId: > 0 } ? faces.GetLevelDataById(team.FaceId)?.RandomFace : null)
            ?? (side == TeamSide.Home ? faces.DefaultHomeSkin : faces.DefaultAwaySkin)
            ?? HeadLook.Default;
        if (entry == null) return new() { Kit = kit, Head = head, Number = number, IsKeeper = isKeeper };

        var name = GivenNames.Of(entry);
        return new()
        {
            Kit = kit,
            Head = head,
            Name = Capitals.Of(name.Last),
            Number = name.Number,
            Height = entry.RefPlayer.Height,
            Build = entry.RefPlayer.Build,
            IsKeeper = isKeeper,
            IsCaptain = captainId == entry.PlayerId,
        };
    }
}
