/*
 * Runs the game's script layer against a temporary install and update folder. A test installs or
 * updates Lua files, starts MyXLua, and checks the results of chunks, the log or the bytes on the
 * wire. Scripts, message tables and the network are static, so Forget clears them before and after
 * each test. Files and message descriptions that the start reads have to be in place before
 * StartXLua.
 */
using System.Security.Cryptography;
using System.Text;
using Realm.Engine.Packages;
using Realm.Engine.Resources;
using Realm.Engine.Scripts;
using Realm.Game.App.Scripts;

namespace Realm.Game.Tests.App.Scripts;

/// <summary>The scripts of the game: where their files come from, what they do with messages, how they wait.</summary>
public sealed class GameScriptTests : IDisposable
{
    /// <summary>
    /// Each test has a folder of its own, with the installed packages under install and the
    /// downloaded files under data/update.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("realm-scripts").FullName;
    readonly List<string> log = [];

    public GameScriptTests()
    {
        Platform.Start(folders: new Folders(Path.Combine(folder, "install"), Path.Combine(folder, "data")));
        // A game that ran before has scripts, too.
        Forget();
        Log.Written += Note;
        // The game's own first script, as it is installed.
        Install("LuaScripts/LuaMain", File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "LuaMain.lua")));
    }

    /// <summary>
    /// Entries have the form "Warning text", which the tests search for by kind and wording.
    /// </summary>
    void Note(string message, string trace, LogKind kind) => log.Add($"{kind} {message}");

    /// <summary>
    /// Platform goes back to its default folders before the temporary ones are deleted, so that it
    /// no longer points at them.
    /// </summary>
    public void Dispose()
    {
        Log.Written -= Note;
        Forget();
        Platform.Start();
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// Clears what a started game leaves in static fields. With isInitedProto false, the next start
    /// builds the message tables again instead of taking them for ready, and a new AppNet.main
    /// brings no handlers from an earlier test.
    /// </summary>
    static void Forget()
    {
        MyXLua.Stop();
        BaseLuaControl.Instance.Clear();
        DataUtil.isInitedProto = false;
        // The four tables differ in their type arguments, and the non-generic interface lets one
        // loop empty them.
        foreach (var list in new System.Collections.IDictionary[] { DataUtil.pTypeDic, DataUtil.pTypeDesc, DataUtil.receiveDesc, DataUtil.sendDesc }) list.Clear();
        DataUtil.cryptoDic.Clear();
        DataUtil.ptypeCryptoDic.Clear();
        AppNet.gameNet = NetFactory.newSocket();
        AppNet.main = new();
    }

    /// <summary>
    /// Writes a package with a single entry to the path that PackageFiles derives from the address.
    /// The entry's name carries the ending .lua, which the address does not.
    /// </summary>
    void Install(string address, string script)
    {
        string path = PackageFiles.Resolve(Path.Combine(folder, "install"), PackageFiles.Key(address));
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, new PackageWriter().Add(address + ".lua", new FileData(address + ".lua", Encoding.UTF8.GetBytes(script))).ToBytes());
    }

    /// <summary>
    /// Writes a loose file, not a package, under data/update. An update counts as confirmed when
    /// the preferences hold the lower-case hex MD5 of its content under its name; with confirmed
    /// false the preferences stay as they were.
    /// </summary>
    void Update(string name, string script, bool confirmed = true)
    {
        string path = PackageFiles.Resolve(Path.Combine(folder, "data", "update"), name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, script);
        if (confirmed) Platform.Preferences.Set(name, Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(script))));
    }

    /// <summary>
    /// Gives the first result of the chunk, or null when it returns nothing.
    /// </summary>
    static object? Run(string chunk) => MyXLua.luaenv!.Run(chunk, "test") is [var first, ..] ? first : null;

    [Fact]
    public void A_module_is_taken_from_a_confirmed_update_before_the_install()
    {
        MyXLua.StartXLua();
        Install("LuaScripts/a/b", "return 'installed'");
        Assert.Equal("installed", Run("return require 'a.b'"));
        // No hash is stored for this file, so the loader logs an error and falls back to the
        // installed module.
        Update("LuaScripts/a/b.lua", "return 'forged'", confirmed: false);
        // Lua's require keeps what it has loaded. Without emptying package.loaded it would return
        // the old value and never ask the loader.
        Assert.Equal("installed", Run("package.loaded['a.b'] = nil return require 'a.b'"));
        Assert.Contains(log, line => line.StartsWith("Error") && line.Contains("a/b.lua is not the file that the update confirmed"));
        Update("LuaScripts/a/b.lua", "return 'updated'");
        Assert.Equal("updated", Run("package.loaded['a.b'] = nil return require 'a.b'"));
        // Both update files are confirmed by now, so this shows that .bytes is tried before .lua.
        Update("LuaScripts/a/b.bytes", "return 'bytes first'");
        Assert.Equal("bytes first", Run("package.loaded['a.b'] = nil return require 'a.b'"));
    }

    [Fact]
    public void A_package_among_the_updates_cannot_bring_scripts()
    {
        MyXLua.StartXLua();
        Install("LuaScripts/a", "return 'installed'");
        // The package lies in the update folder under a lower-case name, where a lookup for
        // packages could find it. Only loose, confirmed files may replace a script.
        string update = Path.Combine(folder, "data", "update", "luascripts");
        Directory.CreateDirectory(update);
        File.WriteAllBytes(Path.Combine(update, "a.assetbundle"), new PackageWriter().Add("luascripts/a.lua", new FileData("a", "return 'forged'"u8.ToArray())).ToBytes());
        Assert.Equal("installed", Run("return require 'a'"));
    }

    [Fact]
    public void A_missing_module_is_an_empty_one()
    {
        MyXLua.StartXLua();
        // Lua's require gives true for a module that returns nothing, so true shows that an empty
        // chunk was run instead of an error raised.
        Assert.Equal(true, Run("return require 'not.there'"));
        Assert.Contains("Warning Resources加载lua文件失败:LuaScripts/not/there", log);
    }

    [Fact]
    public void Housekeeping_waits_until_more_than_its_interval_has_passed()
    {
        MyXLua.StartXLua();
        (MyXLua.colletInterval, MyXLua.collectTime) = (0.5f, 0);
        // Exactly 0.5 s have passed, which is not more than the interval, so collectTime stays 0.
        // The next frame makes it 0.75 s; housekeeping runs and collectTime takes the present
        // time. Both steps are exact as floats, so rounding cannot blur the limit.
        Platform.Frame(0.5f);
        MyXLua.Tick();
        Assert.Equal(0, MyXLua.collectTime);
        Platform.Frame(0.25f);
        MyXLua.Tick();
        Assert.Equal(0.75f, MyXLua.collectTime);
    }

    [Fact]
    public void Vectors_are_added_scaled_and_turned()
    {
        Vector3 v = new(1, 2, 3), w = new(4, 5, 6);
        Assert.Equal(v + w, MyXLua.Command(v, w, "+"));
        Assert.Equal(v * 2, MyXLua.Command(v, 2, "*"));
        // The vector is taken as a direction with a fourth part of 0, so the translation by (4, 5,
        // 6) leaves it at (1, 2, 3, 0).
        Assert.Equal(new Vector4(v, 0), MyXLua.Command(Matrix4x4.CreateTranslation(w), v, "*"));
        // An unknown operator or a missing operand gives null instead of an exception.
        Assert.Null(MyXLua.Command(v, w, "x"));
        Assert.Null(MyXLua.Command(null, w, "+"));
    }

    [Fact]
    public void A_script_waits_and_is_called_back()
    {
        MyXLua.StartXLua();
        // The first wait, on nil, ends with the next frame; the second needs a whole second.
        // Neither callback runs inside the call itself, so steps is still empty before the first
        // frame.
        Run("""
            steps = {}
            local runner = class('MyXLua').InitCoroutine()
            runner:YieldAndCallback(nil, function() steps[#steps + 1] = 'frame' end)
            runner:YieldAndCallback(class 'WaitSeconds'(1), function() steps[#steps + 1] = 'second' end)
            """);
        Assert.Equal(0, Run("return #steps"));
        Platform.Frame(0.1f);
        Assert.Equal("frame", Run("return table.concat(steps, ' ')"));
        Platform.Frame(1);
        Assert.Equal("frame second", Run("return table.concat(steps, ' ')"));
    }

    [Fact]
    public void A_script_follows_the_events_of_a_mode_and_stops()
    {
        MyXLua.StartXLua();
        var mode = new SampleMode();
        // AddModelListener returns the handler it made for the Lua function. The script has to
        // keep it, since RemoveModelListener takes that handler and not the function. A listener
        // that stayed would bring codes to 6.
        var follow = (ScriptFunction)Run("""
            codes = 0
            return function(mode) return class('MyXLua').AddModelListener(mode, function(_, code) codes = codes + code end) end
            """)!;
        var leave = (ScriptFunction)Run("return function(mode, handler) class('MyXLua').RemoveModelListener(mode, handler) end")!;
        var handler = follow.Run(mode)[0];
        mode.DataUpdate(3);
        leave.Run(mode, handler);
        mode.DataUpdate(3);
        Assert.Equal(3, Run("return codes"));
    }

    sealed class SampleMode : BaseMode<SampleMode>;

    /// <summary>
    /// Installs the game's first script again with message 150_3 added: first the fields that are
    /// sent, then those that are received. It has to run before StartXLua. The handler puts the
    /// message into the global last, where the checks read it. A leading 'true' among the fields
    /// makes the reader skip four bytes, in PSigned as well.
    /// </summary>
    void Describe(string sent, string received, string records = "") => Install("LuaScripts/LuaMain", $$"""
        {{File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "LuaMain.lua"))}}
        Scripts.commands[150] = { ['150_3'] = { { {{sent}} }, { {{received}} } } }
        Scripts.records.PPoint = { 'x:int' }
        Scripts.records.PSigned = { 'true', 'x:int' }
        Scripts.messages['150_3'] = function(msg) last = msg end
        """);

    /// <summary>
    /// A received array has a one-byte length and indexes from 0; a list has a two-byte count and
    /// indexes from 1. In the first two cases 1 + 2 * 10 gives 21. The count FFFF gives an empty
    /// list, while an empty byte[] gives nil. A list of lists takes no bytes at all, so the 07 goes
    /// to b. A UInt64 with all bits set arrives as -1, because Lua integers are signed.
    /// </summary>
    [Theory]
    [InlineData("'a:int[]'", "02 00000001 00000002", "return last.a[0] + last.a[1] * 10", 21)]
    [InlineData("'a:List<int>'", "0002 00000001 00000002", "return last.a[1] + last.a[2] * 10", 21)]
    [InlineData("'a:List<int>'", "FFFF", "return #last.a", 0)]
    [InlineData("'true', 'a:uint'", "01020304 00000007", "return last.a", 7)]
    [InlineData("'a:byte[]', 'b:string'", "0000 0001 41", "return tostring(last.a) .. last.b", "nilA")]
    [InlineData("'a:List<PPoint>', 'b:PSigned'", "0001 00000005 00000000 00000006", "return last.a[1].x * last.b.x", 30)]
    [InlineData("'a:uint[][][]'", "01 01 02 00000001 00000009", "return last.a[0][0][1]", 9)]
    [InlineData("'a:UInt64', 'b:sbyte', 'c:bool'", "FFFFFFFFFFFFFFFF FF 02", "return last.a == -1 and last.b == -1 and last.c", true)]
    [InlineData("'a:List<List<int>>', 'b:byte'", "07", "return last.a == nil and last.b", 7)]
    public void A_message_that_only_scripts_know_reaches_them_as_a_table(string fields, string bytes, string check, object result)
    {
        Describe("", fields);
        MyXLua.StartXLua();
        _ = BaseLuaControl.Instance;
        // The two leading bytes name the message: 0x96 is 150 and 03 is the 3 of 150_3.
        var body = Convert.FromHexString("9603" + bytes.Replace(" ", ""));
        var data = new NetData(body.Length);
        body.CopyTo(data.GetBuffer(), 0);
        AppNet.main.CallHandlers(data);
        Assert.Equal(result, Run(check));
    }

    /// <summary>
    /// A sent array has a two-byte count, unlike a received one. A message with one field may be
    /// the bare value, such as 7. The fields of a single record lie directly in the message table,
    /// so x = 2 fills p. An array left out is sent with the count 0.
    /// </summary>
    [Theory]
    [InlineData("", "nil", "9603")]
    [InlineData("'a:uint'", "7", "9603 00000007")]
    [InlineData("'a:int[]'", "{ a = { 1, 2 } }", "9603 0002 00000001 00000002")]
    [InlineData("'a:int', 'p:PPoint'", "{ a = 1, x = 2 }", "9603 00000001 00000002")]
    [InlineData("'p:List<PPoint>', 'n:List<string>'", "{ p = { { x = 1 }, { x = 2 } }, n = { 'A' } }", "9603 0002 00000001 00000002 0001 0001 41")]
    [InlineData("'a:uint[]', 'b:bool', 'c:ulong'", "{ b = true, c = -1 }", "9603 0000 01 FFFFFFFFFFFFFFFF")]
    public void A_script_sends_a_message_of_its_own(string fields, string message, string bytes)
    {
        // Takes the place of the network and keeps each request as hex text, so the comparison
        // below also proves that exactly one was sent.
        var wire = new SentRequests();
        AppNet.gameNet = wire;
        Describe(fields, "");
        MyXLua.StartXLua();
        Run($"class('MyXLua').SendMessage('150_3', {message})");
        Assert.Equal([bytes.Replace(" ", "")], wire.Sent);
    }

    /// <summary>
    /// A missing string, a number in place of a string and a number beyond 255 each raise an error
    /// in the script. The request is dropped whole, so Sent stays empty.
    /// </summary>
    [Theory]
    [InlineData("'a:string'", "{}", "The field a of the message is missing")]
    [InlineData("'a:string'", "7", "The field a of the message cannot be 7")]
    [InlineData("'a:byte'", "{ a = 300 }", "the number 300 is no Byte")]
    public void What_does_not_fit_is_not_sent(string fields, string message, string mistake)
    {
        var wire = new SentRequests();
        AppNet.gameNet = wire;
        Describe(fields, "");
        MyXLua.StartXLua();
        Assert.Contains(mistake, Assert.Throws<ScriptException>(() => Run($"class('MyXLua').SendMessage('150_3', {message})")).Message);
        Assert.Empty(wire.Sent);
    }

    [Fact]
    public void A_script_reads_fields_that_the_server_added_to_a_reply()
    {
        MyXLua.StartXLua();
        // The replacement reads the key as usual and then four more bytes as an int, which
        // ReadForProto files under the name abyss. Of the eight bytes, 5 becomes the key and 9 the
        // extra value.
        Run("""
            replace(class 'PKeyValue', 'read', function(self, data)
                self.key = class('proto_util').readUInt(data)
                class('MyXLua').ReadForProto(self, data, 'abyss', 'int')
            end)
            """);
        var record = new PKeyValue();
        record.read(new ByteStream([0, 0, 0, 5, 0, 0, 0, 9]));
        // Without a function, replace empties the slot. Slots are static, and other tests need the
        // method as written.
        Run("replace(class 'PKeyValue', 'read')");
        Assert.Equal(9, record.GetExData("abyss"));
    }

    [Fact]
    public void Without_scripts_windows_and_messages_of_theirs_do_nothing()
    {
        // StartXLua is not called here and the constructor has stopped earlier scripts, so these
        // calls meet no Lua environment. The out values must still be set: no url, layer 0, closes
        // true.
        MyXLua.BaseLuaViewDestroy("x");
        MyXLua.ClearAllLuaMode();
        MyXLua.Tick();
        MyXLua.BaseLuaViewGetVariables("x", out var url, out int layer, out _, out _, out _, out _, out _, out bool closes);
        Assert.Equal((null, 0, true), (url, layer, closes));
    }
}
