using System.Text;
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

public sealed class ProgressFileTests : IDisposable
{
    private readonly SavedGame _game = new();

    public void Dispose() => _game.Dispose();

    private sealed class Record
    {
        public int Goals { get; set; }
        public float Share { get; set; }
        public string? Motto { get; set; }
        public KitType Kit { get; set; }
        public Dictionary<int, bool> Won { get; set; } = [];
        public int[] Rounds { get; set; } = [];
    }

    private sealed class Book : IGameModeProgress
    {
        public Record? Save = new();

        protected override string SaveFileName => "book";
        protected override string ProgressIndexKey => "bookIndex";
        public override bool SaveProgress() => SaveProgress(Save);
        public override bool LoadProgress(bool force = false) => LoadProgress(ref Save, force);
    }

    /// <summary>Saves 1, 2 and so on, each in a run of its own.</summary>
    private void SaveInTurn(int times)
    {
        for (int goals = 1; goals <= times; goals++)
        {
            using var host = _game.Start();
            Assert.True(new Book { Save = new() { Goals = goals } }.SaveProgress());
        }
    }

    private int? Load()
    {
        using var host = _game.Start();
        var book = new Book { Save = null };
        return book.LoadProgress() ? book.Save!.Goals : null;
    }

    [Fact]
    public void A_file_is_one_line_of_Base64_with_the_record_as_plain_JSON()
    {
        using var host = _game.Start();
        Assert.True(Core.Save("a.save", new Record { Goals = 3, Share = 2, Motto = "Čas \"hrá\"", Kit = KitType.Alternative, Won = { [-4] = true }, Rounds = [1, 2] }));
        string file = File.ReadAllText(_game.PathOf("a.save"), Encoding.ASCII);
        Assert.Equal("""{"goals":3,"share":2.0,"motto":"Čas \"hrá\"","kit":2,"won":{"-4":true},"rounds":[1,2]}""", Encoding.UTF8.GetString(Convert.FromBase64String(file)));
        Assert.Equal(Core.LoadResponse.OK, Core.LoadWithResponse("a.save", out string text));
        Assert.StartsWith("{\"goals\"", text);

        Assert.True(Core.Save("b.save", new object()));
        Assert.Equal("e30=", File.ReadAllText(_game.PathOf("b.save")));
        Assert.False(Core.Save("c.save", null));
        Assert.False(_game.Has("c.save"));
    }

    [Theory]
    [InlineData("", Core.LoadResponse.None)]
    [InlineData("no Base64!", Core.LoadResponse.ExFormatException)]
    [InlineData(null, Core.LoadResponse.FileDoesNotExist)]
    public void What_is_wrong_with_a_file_is_told(string? content, Core.LoadResponse expected)
    {
        using var host = _game.Start();
        var heard = new List<Core.LoadResponse>();
        Core.LoadResponseEvent.Add((_, response) => heard.Add(response));
        if (content != null) File.WriteAllText(_game.PathOf("a.save"), content);

        Assert.Equal(expected, Core.LoadWithResponse("a.save", out _));
        Assert.Equal(content == null ? [] : [expected], heard);
    }

    [Fact]
    public void Two_files_are_written_in_turn_beginning_with_the_second()
    {
        SaveInTurn(1);
        Assert.False(_game.Has("book.save"));
        Assert.Equal(1, Load());
        SaveInTurn(2);
        Assert.True(_game.Has("book.save") && _game.Has("book-1.save"));
        Assert.Equal(2, Load());
    }

    [Theory]
    [InlineData("cut")]
    [InlineData("empty")]
    [InlineData("noise")]
    [InlineData("missing")]
    public void The_other_file_takes_the_place_of_a_spoiled_one(string how)
    {
        SaveInTurn(4);
        _game.Spoil("book.save", how);
        Assert.Equal(3, Load());

        // The next save must not destroy the copy that was just the last good one.
        using (var host = _game.Start())
        {
            var book = new Book();
            book.LoadProgress();
            book.Save!.Goals = 5;
            book.SaveProgress();
        }
        _game.Spoil("book.save", how);
        Assert.Equal(3, Load());
        Assert.Equal(how != "missing", _game.Has("book.save.damaged"));
    }

    [Fact]
    public void The_newer_file_is_found_when_its_number_is_lost()
    {
        SaveInTurn(3);
        File.SetLastWriteTimeUtc(_game.PathOf("book.save"), DateTime.UtcNow.AddMinutes(-1));
        _game.Spoil("preferences.txt", "missing");
        Assert.Equal(3, Load());
    }

    [Fact]
    public void Nothing_is_written_over_a_file_that_can_not_be_read_without_keeping_it()
    {
        SaveInTurn(2);
        _game.Spoil("book.save", "noise");
        _game.Spoil("book-1.save", "cut");
        byte[] noise = File.ReadAllBytes(_game.PathOf("book.save")), cut = File.ReadAllBytes(_game.PathOf("book-1.save"));
        SaveInTurn(2);
        Assert.Equal(noise, File.ReadAllBytes(_game.PathOf("book.save.damaged")));
        Assert.Equal(cut, File.ReadAllBytes(_game.PathOf("book-1.save.damaged")));
    }

    [Fact]
    public void A_failed_save_is_remembered_and_made_up_for()
    {
        using var host = _game.Start();
        var book = ProgressManager.Instance.Get<Book>();
        Assert.Same(book, ProgressManager.Instance.Get<Book>());
        Directory.CreateDirectory(_game.PathOf("book-1.save"));
        Assert.False(book.SaveProgress());
        Assert.True(ProgressManager.Instance.HasDirty);
        Assert.False(ProgressManager.Instance.SaveDirty());

        Directory.Delete(_game.PathOf("book-1.save"));
        Assert.True(ProgressManager.Instance.SaveDirty());
        Assert.False(ProgressManager.Instance.HasDirty);
    }
}
