/*
 * Ties a footballer to a team by id and forwards his face, names and nationality from the
 * PlayerDefinition that PlayerDatabase attaches after loading. Until SetRefPlayer has run, these
 * forwarded properties throw.
 */
using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>A footballer's place in a team.</summary>
public sealed record TeamPlayerDefinition
{
    /// <summary>
    /// Being a field of a record, it counts in equality and is copied by a with expression.
    /// </summary>
    private PlayerDefinition? _refPlayer;

    public int PlayerId { get; init; }
    /// <summary>0 or less for a player without a team.</summary>
    public int TeamId { get; init; }
    public int JerseyNumber { get; init; }
    public bool IsCaptain { get; init; }

    [JsonIgnore]
    public PlayerDefinition RefPlayer =>
        _refPlayer ?? throw new InvalidOperationException("This entry was not handed out by the catalogue of players.");
    [JsonIgnore] public int FaceId => RefPlayer.FaceId;
    [JsonIgnore] public string FirstName => RefPlayer.FirstName;
    [JsonIgnore] public string LastName => RefPlayer.LastName;
    [JsonIgnore] public int Nationality => RefPlayer.Nationality;

    internal void SetRefPlayer(PlayerDefinition player) => _refPlayer = player;
}
