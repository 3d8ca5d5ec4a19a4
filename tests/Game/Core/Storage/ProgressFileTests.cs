/*
 * Checks how records are saved, recovered and reported when files are damaged, missing or locked.
 * A record alternates between two files, book-1.save first and book.save next, while the
 * preferences keep track of which is current. Most tests save in several runs, spoil files between
 * them and load in a new run, so that nothing is carried over in memory. Other tests go through
 * ProgressManager, which shares one instance of a record per run, retries failed saves and writes
 * several records as one group.
 */
using System.Text;
using System.Text.Json.Serialization;

namespace Vantrel.Kickvale.Tests;

public sealed class ProgressFileTests : IDisposable
{
    private readonly SavedGame _game = new();

    public void Dispose() => _game.Dispose();

    private sealed class Record : ProgressSave
    {
        public int Goals { get; set; }
        public float Share { get; set; }
        public string? Motto { get; set; }
        public KitType Kit { get; set; }
        /// <summary>
        /// Required, so that JSON without this property is refused. Without the attribute, a record
        /// of another kind would load as a Record full of defaults.
        /// </summary>
        [JsonRequired] public Dictionary<int, bool> Won { get; set; } = [];
        public int[] Rounds { get; set; } = [];
    }

    private sealed class Book() : SavedProgress<Record>("book", "bookIndex")
    {
        /// <summary>
        /// Starts with a record of its own and without loading, whereas the other constructor
        /// leaves Save to LoadProgress or Create.
        /// </summary>
        public Book(int goals) : this() => Save = new() { Goals = goals };

        /// <summary>
        /// Throws while Save is null, so a record must be loaded or created first.
        /// </summary>
        public int Goals { get => Save!.Goals; set => Save!.Goals = value; }
    }

    /// <summary>Saves 1, 2 and so on, each in its own run.</summary>
    private void SaveInTurn(int times)
    {
        // In an empty folder, odd numbers land in book-1.save and even ones in book.save. After
        // SaveInTurn(4), book.save holds 4 and book-1.save holds 3; the tests below choose the
        // file to spoil accordingly.
        for (int goals = 1; goals <= times; goals++)
        {
            using var host = _game.Start();
            Assert.True(new Book(goals).SaveProgress());
        }
    }

    private int? Load()
    {
        // A new run and a new Book, so the result comes from the files. Null means that nothing
        // could be loaded, which differs from a record with 0 goals.
        using var host = _game.Start();
        var book = new Book();
        return book.LoadProgress() ? book.Goals : null;
    }

    [Fact]
    public void A_file_is_one_line_of_Base64_with_the_record_as_plain_JSON()
    {
        using var host = _game.Start();
        Assert.True(Core.Save("a.save",
            new Record { Goals = 3, Share = 2, Motto = "Čas \"hrá\"", Kit = KitType.Alternative, Won = { [-4] = true }, Rounds = [1, 2] }));
        string file = File.ReadAllText(_game.PathOf("a.save"), Encoding.ASCII);
        // Fixes the format that existing saves rely on: a float keeps its decimal point under the
        // Turkish culture of the tests, an enum is a number, letters such as Č are not escaped,
        // and the inherited version comes last.
        Assert.Equal("""{"goals":3,"share":2.0,"motto":"Čas \"hrá\"","kit":2,"won":{"-4":true},"rounds":[1,2],"version":0}""",
            Encoding.UTF8.GetString(Convert.FromBase64String(file)));
        Assert.Equal(Core.LoadResponse.OK, Core.LoadWithResponse("a.save", out string text));
        Assert.StartsWith("{\"goals\"", text);

        Assert.True(Core.Save("b.save", new object()));
        Assert.Equal("e30=", File.ReadAllText(_game.PathOf("b.save")));
        // Null is refused and must not leave an empty file behind, while an object without
        // properties is saved.
        Assert.False(Core.Save("c.save", null));
        Assert.False(_game.Has("c.save"));
    }

    [Theory]
    [InlineData("", Core.LoadResponse.None)]
    [InlineData("no Base64!", Core.LoadResponse.ExFormatException)]
    [InlineData(null, Core.LoadResponse.FileDoesNotExist)]
    public void The_fault_of_a_file_is_reported(string? content, Core.LoadResponse expected)
    {
        using var host = _game.Start();
        var heard = new List<Core.LoadResponse>();
        Core.LoadResponseEvent.Add((_, response) => heard.Add(response));
        // Null stands for no file at all, as opposed to an empty one.
        if (content != null) File.WriteAllText(_game.PathOf("a.save"), content);

        Assert.Equal(expected, Core.LoadWithResponse("a.save", out _));
        // A missing file is reported to the caller but not to the listeners of the event.
        Assert.Equal(content == null ? [] : [expected], heard);
    }

    [Fact]
    public void Two_files_are_written_in_turn_beginning_with_the_second()
    {
        SaveInTurn(1);
        Assert.False(_game.Has("book.save"));
        Assert.Equal(1, Load());
        // Counts from 1 again: 1 goes into book.save, then 2 replaces the old 1 in book-1.save.
        SaveInTurn(2);
        Assert.True(_game.Has("book.save") && _game.Has("book-1.save"));
        Assert.Equal(2, Load());
    }

    [Theory]
    [InlineData("cut")]
    [InlineData("empty")]
    [InlineData("noise")]
    [InlineData("missing")]
    [InlineData("lie")]
    public void The_other_file_takes_the_place_of_a_spoiled_one(string how)
    {
        SaveInTurn(4);
        _game.Spoil("book.save", how);
        // The newest record, 4, was in book.save, so the one before it is the best that is left.
        Assert.Equal(3, Load());

        // The next save must not overwrite the copy that was the last good one.
        using (var host = _game.Start())
        {
            var book = new Book();
            book.LoadProgress();
            // This 5 has to go into book.save again. If it went into book-1.save, it would replace
            // the 3, and the last load would return 5.
            book.Goals = 5;
            book.SaveProgress();
        }
        _game.Spoil("book.save", how);
        Assert.Equal(3, Load());
        // A missing file leaves nothing to set aside.
        Assert.Equal(how != "missing", _game.Has("book.save.damaged"));
    }

    [Fact]
    public void The_newer_file_is_found_when_its_number_is_lost()
    {
        SaveInTurn(3);
        // With the number gone, the file times decide. Moving book.save, which holds 2, a minute
        // back makes the order clear even if both files were written within one tick of the file
        // system.
        File.SetLastWriteTimeUtc(_game.PathOf("book.save"), DateTime.UtcNow.AddMinutes(-1));
        // Both copies have to go, or the number would be recovered from the other one.
        _game.Spoil("preferences.txt", "missing");
        _game.Spoil("preferences-1.txt", "missing");
        Assert.Equal(3, Load());
    }

    /// <summary>As in a copied folder.</summary>
    [Fact]
    public void A_record_newer_than_damaged_preferences_is_read()
    {
        SaveInTurn(2);
        foreach (string file in (string[])["preferences.txt", "preferences-1.txt"])
        {
            _game.Spoil(file, "noise");
            // Makes the preferences older than the records. Damaged preferences must not count as
            // proof that the records were never finished, unlike the intact ones in the next test.
            File.SetLastWriteTimeUtc(_game.PathOf(file), DateTime.UtcNow.AddHours(-1));
        }
        Assert.Equal(2, Load());
    }

    [Fact]
    public void An_unfinished_first_save_is_ignored()
    {
        using (_game.Start()) GameData.SetInt("note", 1);
        File.SetLastWriteTimeUtc(_game.PathOf("preferences.txt"), DateTime.UtcNow.AddMinutes(-1));
        // Core.Save writes the file alone, without the number that SaveProgress leaves in the
        // preferences. This is the state after a first save that was cut short: the preferences
        // are readable, older than the record and know nothing of it.
        using (_game.Start()) Core.Save("book-1.save", new Record());
        Assert.Null(Load());
    }

    [Fact]
    public void An_unreadable_file_is_kept_before_it_is_overwritten()
    {
        SaveInTurn(2);
        _game.Spoil("book.save", "noise");
        _game.Spoil("book-1.save", "cut");
        byte[] noise = File.ReadAllBytes(_game.PathOf("book.save")), cut = File.ReadAllBytes(_game.PathOf("book-1.save"));
        // These books save without having loaded, so the save itself has to notice the damage and
        // keep the old bytes. Two saves are needed to reach both files.
        SaveInTurn(2);
        Assert.Equal(noise, File.ReadAllBytes(_game.PathOf("book.save.damaged")));
        Assert.Equal(cut, File.ReadAllBytes(_game.PathOf("book-1.save.damaged")));
    }

    [Fact]
    public void A_failed_save_is_retried()
    {
        using var host = _game.Start();
        var book = ProgressManager.Instance.Get<Book>();
        Assert.Same(book, ProgressManager.Instance.Get<Book>());
        // There is no file to load yet, so the record has to be created before it can be saved.
        book.Create();
        // A save first writes to a file ending in ".new". A directory of that name makes this fail
        // without touching the real file.
        Directory.CreateDirectory(_game.PathOf("book-1.save.new"));
        Assert.False(book.SaveProgress());
        // The record stays dirty until a write succeeds, which is what lets SaveDirty try again.
        Assert.True(ProgressManager.Instance.HasDirty);
        Assert.False(ProgressManager.Instance.SaveDirty());

        Directory.Delete(_game.PathOf("book-1.save.new"));
        Assert.True(ProgressManager.Instance.SaveDirty());
        Assert.False(ProgressManager.Instance.HasDirty);
    }

    [Fact]
    public void A_setting_survives_one_failed_write_during_play()
    {
        using (var host = _game.Start())
        {
            Assert.False(SaveQueue.Current.HasFailed);
            Directory.CreateDirectory(_game.PathOf("preferences-1.txt.new"));
            host.Storage.Preferences.SetInt("note", 7);
            // The frame hands the change to the thread that writes; SetInt alone does not wait for
            // the disk.
            host.Frame();
            host.Storage.WrittenAt("preferences.txt");          // waits for the write
            Directory.Delete(_game.PathOf("preferences-1.txt.new"));
            // Nothing sets the value again, so only a retry can bring it to the disk. It comes
            // some frames after the failure.
            for (int i = 0; i < 400; i++) host.Frame();
            // Reads a copy while the first host is still running, so that nothing written when it
            // closes can account for the 7.
            using var copy = _game.Copy();
            using (copy.Start()) Assert.Equal(7, Vantrel.Engine.Host.Current.Storage.Preferences.GetInt("note"));
        }
    }

    [Theory]
    [InlineData(float.NaN)]
    [InlineData(float.PositiveInfinity)]
    public void A_record_that_cannot_be_written_does_not_affect_the_others(float share)
    {
        SaveInTurn(2);
        using (_game.Start())
        {
            // JSON has no number for NaN or infinity, so this record fails when it is converted,
            // before any file is written.
            var book = ProgressManager.Instance.Get<Book>();
            (book.Goals, book.Save!.Share) = (3, share);
            using (ProgressManager.Instance.Together())
            {
                // The coins are saved without a call to Save, because the end of the group writes
                // what is dirty.
                Currency.Instance.UpdateByValue(50);
                book.SaveProgress();
            }
            Assert.Equal(SaveNotice.NotKept, SaveNotices.Current.Take());
            // Trying again could not help, so the record is neither left dirty nor counted as a
            // failed write. A fault of the disk is treated the other way, as in
            // A_failed_save_is_retried.
            Assert.False(SaveQueue.Current.HasFailed || ProgressManager.Instance.HasDirty);
        }
        // The book is back at its last good record, 2, and the coins from the same group are kept.
        using (_game.Start()) Assert.Equal((2, 50), (ProgressManager.Instance.Get<Book>().Goals, Currency.Instance.Coins));
    }

    [Theory]
    [InlineData("noise", 1)]
    [InlineData("noise", 2)]
    [InlineData("missing", 1)]
    [InlineData("missing", 2)]
    public void The_player_is_told_once_what_damage_has_cost(string how, int files)
    {
        SaveInTurn(2);
        // With 1, only book.save is spoiled, the newer of the two, so the older record can still
        // step in.
        foreach (string file in ((string[])["book.save", "book-1.save"])[..files]) _game.Spoil(file, how);
        using (_game.Start())
        {
            var book = new Book();
            Assert.Equal(files == 1, book.LoadProgress());
            // Missing files give the same notice whether one or both are gone. Damaged ones are
            // Recovered while the other file can be read and Lost when neither can. Take also
            // removes the notice, so none is left afterwards.
            Assert.Equal(how == "missing" ? SaveNotice.Missing : files == 1 ? SaveNotice.Recovered : SaveNotice.Lost, SaveNotices.Current.Take());
            Assert.False(SaveNotices.Current.Any);
        }
        // The damage must not be reported again at the next start, not even when no record could
        // be loaded.
        using (_game.Start())
        {
            new Book().LoadProgress();
            Assert.False(SaveNotices.Current.Any);
        }
    }

    /// <summary>
    /// These are valid Base64 and valid JSON, so only a check of the content can refuse them. The
    /// number 1e99 is far beyond the range of a float, which ends near 3.4e38.
    /// </summary>
    [Theory]
    [InlineData("null")]
    [InlineData("""{"goals":9,"won":null}""")]
    [InlineData("""{"coins":9}""")]             // a record of another kind
    [InlineData("""{"goals":9,"won":{},"share":1e99}""")]
    public void A_record_that_lacks_its_own_parts_is_a_damaged_one(string json)
    {
        SaveInTurn(2);
        File.WriteAllText(_game.PathOf("book.save"), Convert.ToBase64String(Encoding.UTF8.GetBytes(json)));
        // The older file holds 1. A 9 would mean that the damaged record was accepted.
        Assert.Equal(1, Load());
        Assert.True(_game.Has("book.save.damaged"));
    }

    [Theory]
    [InlineData("book.save")]               // the newer one
    [InlineData("preferences.txt")]
    public void A_file_locked_by_another_program_is_not_overwritten(string file)
    {
        SaveInTurn(4);
        // FileShare.None denies even reading. If the game took the locked file for a damaged one,
        // it would go on from older data and write over the newer.
        using (var held = new FileStream(_game.PathOf(file), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            // Closed before the lock is released, so a save at the end of the run meets the lock
            // as well.
            using var host = _game.Start();
            var book = ProgressManager.Instance.Get<Book>();
            book.Goals = 7;
            Assert.False(book.SaveProgress());
            Assert.True(ProgressManager.Instance.HasDirty);
        }
        // Neither 7 nor the older 3: the locked file and its place as the newest are untouched.
        Assert.Equal(4, Load());
    }

    [Fact]
    public void A_locked_file_of_an_older_version_stays_in_place()
    {
        using (_game.Start())
        {
            var career = ProgressManager.Instance.Get<CareerProgress>();
            career.Create();
            career.Save!.Version = 2;
            Assert.True(career.SaveProgress());
            // The first save goes to the other file of the pair; it takes this second one to
            // create careerProgress.save, which is locked below.
            Assert.True(career.SaveProgress());
        }
        using (var held = new FileStream(_game.PathOf("careerProgress.save"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            using var host = _game.Start();
            // Has to succeed with the file that is not locked, and without moving the locked one
            // away.
            Assert.True(ProgressManager.Instance.Get<CareerProgress>().LoadProgress());
        }
        Assert.True(_game.Has("careerProgress.save"));
    }

    [Fact]
    public void Saving_together_is_all_or_nothing()
    {
        SaveInTurn(1);
        using var host = _game.Start();
        var book = ProgressManager.Instance.Get<Book>();
        using (ProgressManager.Instance.Together())
        {
            Currency.Instance.UpdateByValue(50);
            Currency.Instance.Save();
            book.Goals = 2;
            book.SaveProgress();
            // Saved twice within the group, but written once with the last value. The pair
            // therefore moves on by one file, to book.save, and the next save is due in
            // book-1.save, which is blocked below.
            book.Goals = 3;
            book.SaveProgress();
            GameData.SetInt("note", 1);
            GameData.ApplyChanges();
            // Neither SaveProgress, Save nor ApplyChanges reaches the disk before the group ends.
            Assert.Equal((1, 0, 0), AfterKill());
        }
        Assert.Equal((3, 50, 1), AfterKill());

        // One failing record holds back the others.
        Directory.CreateDirectory(_game.PathOf("book-1.save.new"));
        book.Goals = 4;
        Currency.Instance.UpdateByValue(50);
        Assert.False(book.SaveProgress());
        // The coins could have been written, but they wait for the book, so the disk still shows
        // the state of the last complete save.
        Assert.Equal((3, 50, 1), AfterKill());
        Directory.Delete(_game.PathOf("book-1.save.new"));
        // Enough frames for the retry, which then writes the book and the coins together.
        for (int i = 0; i < 301; i++) host.Frame();
        Assert.Equal((4, 100, 1), AfterKill());

        // During play, another thread writes to disk.
        using (ProgressManager.Instance.Together(soon: true))
        {
            GameData.SetInt("note", 2);
            book.Goals = 5;
            book.SaveProgress();
        }
        // With soon, the end of the group only queues the records; the next frame passes them on.
        Assert.Equal((4, 100, 1), AfterKill());
        host.Frame();
        host.Storage.WrittenAt("book.save");        // waits for that thread
        Assert.Equal((5, 100, 2), AfterKill());

        // A preference that belongs to no record is written at once.
        GameData.SetInt("note", 3);
        host.Frame();
        host.Storage.WrittenAt("book.save");
        Assert.Equal((5, 100, 3), AfterKill());

        (int?, int, int) AfterKill()
        {
            // Starts a second run on the same folder while the first is still open, as if that had
            // been killed, so it sees only what has reached the disk. When it is disposed, the
            // first host has to be the current one again, because the test goes on with it.
            using var next = _game.Start();
            return (ProgressManager.Instance.Get<Book>().Save?.Goals, Currency.Instance.Coins, GameData.GetInt("note"));
        }
    }
}
