/*
 * Reads the lists and writes teams, players, nationalities, faces and groups as catalogues. Steps
 * build on earlier ones: clubs look up nations, groups look up both, and squads draw from the
 * faces.
 */
using Vantrel.ContentMaker;
using Vantrel.Engine;
using Vantrel.Kickvale;

// Generates the long catalogues from the hand-written lists next to this file: dotnet run --project tools/Content
const int seed = 1904;

// The host gets the seed before the faces, and later the squads, draw from Chance.
using var host = new Host(new HostOptions { Seed = seed });
var lists = new WordLists();
var names = ContentJson.Read<NameDictionary>("Databases/names.json");

var nations = Nation.ReadAll(lists, names);
var clubs = Club.ReadAll(lists, nations);
var groups = new Groups(lists, nations, clubs);
var faces = new Faces(lists);
var squads = new Squads(new FamousNames(), faces, nations, clubs);

var teams = TeamMaker.Make(nations, clubs, groups, faces);
CatalogueFile.Write("teams_v3", teams);
CatalogueFile.Write("players_v2", squads.Make());
CatalogueFile.Write("nationalities",
    new NationalityDatabase { Nationalities = [.. nations.OrderBy(nation => nation.Id).Select(nation => nation.ToNationality())] });
CatalogueFile.Write("faces", faces.ToDatabase());
foreach (var (name, group) in groups.All) CatalogueFile.Write(name, group);
