/*
 * Runs the whole ContentBuilder over small source trees and checks what it reports and which
 * packages it leaves behind. Tests write files under Source, build into Output, and then look at
 * the faults, at the counts Made and Kept, or at the packages as PackageFiles reads them. Repeated
 * builds within a test share both folders, because what the earlier build left in Output decides
 * what the next one makes again. The private Build demands a build without faults; tests that
 * expect faults call ContentBuilder themselves.
 */
using System.Text;
using Realm.Content.Building;
using Realm.Engine.Assets;
using Realm.Engine.Packages;

namespace Realm.Content.Tests;

public sealed class BuilderTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so each case has its own folder,
    /// which Dispose removes with all that was built.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("realm").FullName;
    string Source => Path.Combine(folder, "source");
    string Output => Path.Combine(folder, "output");

    public void Dispose() => Directory.Delete(folder, true);

    /// <summary>
    /// Replaces a file that is there already, which is how tests change a source between two
    /// builds. WriteAllText writes UTF-8 without a byte order mark, so a character below 128
    /// becomes one byte; the samples of binary formats rely on that.
    /// </summary>
    void Write(string name, string text)
    {
        string path = Path.Combine(Source, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    /// <summary>
    /// Makes a new builder on each call, so a second build can know of the first only by what lies
    /// in Output.
    /// </summary>
    ContentBuilder Build(params Job[] recipes)
    {
        var builder = new ContentBuilder(Source, Output);
        Assert.Empty(builder.Build(recipes));
        return builder;
    }

    [Theory]
    [InlineData("texts/a.txt", "one:1\ntwo", 2, "key:text")]
    [InlineData("texts/a.txt", "one:1\n\n# note\none:2", 4, "one has a text already")]
    [InlineData("ui/Bag.xml", "<window>\n<button>\n</window>", 3, "button")]
    [InlineData("icons/common/a.tsv", "bag\tNoSuchShape\t#FFFFFF", 1, "no shape NoSuchShape")]
    [InlineData("icons/common/a.tsv", "bag\tStar\tred-ish", 1, "no colour")]
    [InlineData("maps/1.xml", "<map id=\"1\" width=\"400\" height=\"200\">\n<hole x=\"1\"/>\n</map>", 2, "means nothing")]
    [InlineData("maps/1.xml", "<map id=\"1\" width=\"400\" height=\"200\">\n<born x=\"900\" y=\"0\"/>\n</map>", 2, "outside the map")]
    [InlineData("maps/1.xml", "<map id=\"1\" width=\"400\" height=\"200\"><ground/><monster id=\"7\" x=\"10\"/></map>", 1, "monster 7 has no row")]
    [InlineData("maps/1.xml", "<map id=\"1\" width=\"400\" height=\"200\"><ground/><npc id=\"7\" x=\"10\"/></map>", 1, "npc 7 has no row")]
    [InlineData("actions/a.txt", "models 1\n  idel: 1 run", 2, "leads to run")]
    [InlineData("actions/a.txt", "models 1\n  idel:\n    120 WinCallBack", 3, "after the end")]
    [InlineData("Music/UI/1.wav", "no sound at all", 0, "no wave file")]
    [InlineData("Music/UI/1.ogg", "OggS and then nothing", 0, "cut short")]
    [InlineData("fonts/a.ttf", "", 0, "cut short")]
    [InlineData("fonts/a.ttf", "true\0\u0001......glyf....\0\0\0\u001C\0\0\u0001\0", 0, "cut short")]
    [InlineData("fonts/a.ttf", "a letter to the printer", 0, "no TrueType")]
    [InlineData("Model/a.glb", "glTF\u0002\0\0\0I\0\0\05\0\0\0JSON{\"extensionsRequired\":[\"KHR_draco_mesh_compression\"]}", 0, "Draco")]
    [InlineData("Xml/Story/script_t.xml", "<triggerTable>\n<trigger type='marriage_start'/></triggerTable>", 2, "no trigger")]
    [InlineData("LuaScripts/a.lua", "local a = 1\nif then", 2, "unexpected symbol")]
    public void A_fault_names_file_and_line(string name, string text, int line, string told)
    {
        Write(name, text);
        var fault = Assert.Single(new ContentBuilder(Source, Output).Build([]));
        Assert.EndsWith(name, fault.File.Replace('\\', '/'));
        Assert.Equal(line, fault.Line);
        Assert.Contains(told, fault.Message);
    }

    /// <summary>Whether the game's own code, a jump or a table asks for it: a function that nothing closes shows its button.</summary>
    [Fact]
    public void Every_function_that_is_asked_for_has_its_row()
    {
        Write("tables/SysGuideLimitVo/a.tsv", "unikey\tID\tlvl\n1\t1\t1");
        Write("tables/SysMoneyBar/a.tsv", "id\ttrans\n0\t99999");
        var faults = new ContentBuilder(Source, Output).Build([]);
        Assert.Contains(faults, fault => fault.Message.Contains("SysGuideLimitVo 412: Function.Pets has no row"));
        // The header is the first line, so the row that names 99999 is the second.
        Assert.Contains(faults, fault => fault.Message.Contains("there is no function 99999") && fault.Line == 2);
        // The space after Bag keeps longer names that begin alike from matching.
        Assert.DoesNotContain(faults, fault => fault.Message.Contains("Function.Bag "));
    }

    /// <summary>
    /// In the last row the npc a is created at 30,2, off the ground, and then moves to 2,2; the one
    /// fault is about the place where it starts.
    /// </summary>
    [Theory]
    [InlineData("<act>Talk</act>", "no action \"Talk\"")]
    [InlineData("<act>sleep</act><a1>soon</a1>", "not a number above 0")]
    [InlineData("<act>sleep</act><a1>1</a1><a2>1</a2>", "does not read a2")]
    [InlineData("<act>jumpMove</act><a3>1</a3>", "needs a4")]
    [InlineData("<act>find_npc</act><id>a</id><npcId>8</npcId>", "no row in SysNpcVo")]
    [InlineData("<act>group</act><action><act>remove</act><a1>guest</a1></action>", "nobody is called 'guest'")]
    [InlineData("<act>talk</act><a3>Hello</a3><a4>1</a4>", "not the @key of a text")]
    [InlineData("<act>effect</act><a1>5</a1><a2>1,1</a2>", "no package Effect/Main/5")]
    [InlineData("<act>funAction</act><a1>playStory</a1><a2>other</a2>", "no story other")]
    [InlineData("<act>stopAI</act>", "needs \"startAI\"")]
    [InlineData("<act>move</act><a3>2,9</a3>", "the player finds no ground at 2,9 of map 1")]
    [InlineData("<act>group</act><action><act>create</act><a1>npc</a1><a2>a</a2><a3>7</a3><a5>30,2</a5></action>"
        + "<action><act>move</act><a1>a</a1><a3>2,2</a3></action>", "'a' finds no ground at 30,2")]
    public void A_slip_in_a_story_names_its_line(string action, string told)
    {
        // Npc 7, map 1 and the trigger for tale are sound, so the single fault allowed must come
        // from the action, which stands in the third line of the story.
        Write("tables/SysNpcVo/a.tsv", "npcId\tchange\n7\t[0,0,0,0]");
        Write("maps/1.xml", """<map id="1" width="400" height="200"><ground high="100"/></map>""");
        Write("Xml/Story/script_t.xml",
            "<triggerTable><trigger type='enter_scene' scriptName='tale'><condition sceneId='1'/></trigger></triggerTable>");
        A_fault_names_file_and_line("Xml/Story/tale.xml", $"<root>\n<d><act>cgend</act></d>\n<d>{action}</d>\n</root>", 3, told);
    }

    /// <summary>
    /// The last row closes the script and opens another of the same name within one line, so it
    /// fits the same frame as the single actions.
    /// </summary>
    [Theory]
    [InlineData("<action type='CLICK'/>", "no action \"CLICK\"")]
    [InlineData("<action type='BTN' path='a' showMask='1'/>", "not true or false")]
    [InlineData("<action type='BTN' path='a' tip='Hello'/>", "not the @key of a text")]
    [InlineData("<action type='FUNCTION' name='Dance'/>", "is none of")]
    [InlineData("<action type='FUNCTION' name='Jump' point='4'/>", "not a tile")]
    [InlineData("<action type='STORY' name='other'/>", "no package Xml/Story/other")]
    [InlineData("<action type='SAY' path='a'/>", "needs a \"WAIT\"")]
    [InlineData("</script><script name='1'>", "script 1 already")]
    public void A_slip_in_a_guide_names_its_line(string action, string told) =>
        A_fault_names_file_and_line("Xml/Guide.xml", $"<guide>\n<script name='1'>\n{action}\n</script></guide>", 3, told);

    /// <summary>
    /// The first number in resource names the layout of map 10. With 1 the transfer ends on the
    /// ground of that layout; with 2, which has no file, the second build gives two faults, one for
    /// the transfer that has lost its target and one for the row itself.
    /// </summary>
    [Fact]
    public void A_way_must_end_on_the_ground_of_a_map_that_the_table_knows()
    {
        Write("tables/SysTransPosVo/a.tsv", "id\n5");
        Write("tables/SysMapVo/a.tsv", "id\tresource\n10\t[[1,0,0]]");
        Write("maps/1.xml", """<map id="1" width="400" height="200"><ground high="100"/><transfer id="5" x="10" to="10" tox="10" toy="50"/></map>""");
        Build();
        Write("tables/SysMapVo/a.tsv", "id\tresource\n10\t[[2,0,0]]");
        Assert.Collection(new ContentBuilder(Source, Output).Build([]),
            fault => Assert.Contains("transfer 5 ends at 10 50 of map 10", fault.Message), fault => Assert.Contains("names the layout 2", fault.Message));
    }

    [Theory]
    [InlineData("walk.10", "no such code")]
    [InlineData("n.10", "takes MAP.NPC")]
    [InlineData("n.10.8", "8 has no row in SysNpcVo")]
    [InlineData("n.10.7.2.9", "no ground at 2 9")]
    [InlineData("protect.7.11.7", "lives on map 10")]
    [InlineData("m.10.5.1.1.6", "MONSTER.X.Y")]
    [InlineData("fbt.11", "11 has no row in SysMapVo")]
    public void A_trace_that_leads_nowhere_is_named_with_its_line(string trace, string told)
    {
        Write("tables/SysMapVo/a.tsv", "id\tresource\n10\t[[1,0,0]]");
        Write("tables/SysNpcVo/a.tsv", "npcId\tmapid\tchange\n7\t10\t[0,0,0,0]");
        Write("maps/1.xml", """<map id="1" width="400" height="200"><ground high="100"/></map>""");
        // The good trace stands in the second line and the one under test in the third, so Single
        // also shows that n.10.7.2.2 passes.
        Write("tables/SysTask/a.tsv", $"taskId\tname\ttrace_com\n1\tGood\tn.10.7.2.2\n2\tBad\t{trace}");
        var fault = Assert.Single(new ContentBuilder(Source, Output).Build([]));
        Assert.Equal(("a.tsv", 3), (Path.GetFileName(fault.File), fault.Line));
        Assert.Contains(told, fault.Message);
    }

    [Fact]
    public void A_layout_carries_the_blocks_of_its_folder_and_is_checked_again_when_they_change()
    {
        Write("ui/Mail/Blocks.xml", "<blocks><block name='letter'><node><node name='seal'/></node></block></blocks>");
        Write("ui/Mail/A.xml", "<letter/>");
        Write("ui/Mail/B.xml", "<node/>");
        Build();
        // The object is made from the package of A alone, so finding seal shows that the block
        // letter was packed with the layout that uses it.
        Assert.NotNull(PackagedObject.Read(new PackageFiles(Output).Open("UI/Mail/A"), "ui/mail/a.xml").Make().Find("seal"));
        Write("ui/Mail/Blocks.xml", "<blocks>\n<colors wax='redd'/></blocks>");
        // Neither A nor B has changed, yet the new blocks are checked, and the bad colour is told
        // once, not once for each layout of the folder.
        var fault = Assert.Single(new ContentBuilder(Source, Output).Build([]));
        Assert.Equal(("Blocks.xml", 2), (Path.GetFileName(fault.File), fault.Line));
    }

    [Fact]
    public void Only_what_changed_is_made_again_and_what_has_no_source_goes()
    {
        Write("ui/A.xml", "<node/>");
        Write("ui/B.xml", "<node/>");
        int all = Build().Made;
        Assert.Equal(0, Build().Made);
        Write("ui/A.xml", "<widget/>");
        // The pattern with var always matches; it names the builder inside the tuple, so that Made
        // and Kept come from the same build. One package is made and the other all - 1 are kept.
        Assert.Equal((1, all - 1), (Build() is var builder ? builder.Made : 0, builder.Kept));
        File.Delete(Path.Combine(Source, "ui/B.xml"));
        Build();
        var files = new PackageFiles(Output);
        Assert.Equal("<widget/>", files.Open("UI/A").Load<FileData>().Text);
        Assert.Null(files.Find("UI/B"));
    }

    [Fact]
    public void A_fault_elsewhere_keeps_nothing_alive_whose_source_has_gone()
    {
        Write("ui/A.xml", "<node/>");
        Write("ui/B.xml", "<node/>");
        Build();
        File.Delete(Path.Combine(Source, "ui/A.xml"));
        Write("ui/B.xml", "<node>");
        // B cannot be made, so its last good package stays, while A loses its package in the same
        // build because its source is gone.
        Assert.Single(new ContentBuilder(Source, Output).Build([]));
        var files = new PackageFiles(Output);
        Assert.Null(files.Find("UI/A"));
        Assert.NotNull(files.Find("UI/B"));
        File.Delete(Path.Combine(Source, "ui/B.xml"));
        Build();
        Assert.Null(files.Find("UI/B"));
    }

    [Theory]
    [InlineData("ui/a.assetbundle", true)]
    [InlineData("ui/a.assetbundle", false)]
    [InlineData("content.index", true)]
    [InlineData("content.index", false)]
    public void What_is_damaged_or_lost_in_the_output_is_made_again(string name, bool damaged)
    {
        Write("ui/A.xml", "<node/>");
        Build();
        string path = Path.Combine(Output, name);
        byte[] sound = File.ReadAllBytes(path);
        // The front half stays as it was, so a look at the beginning alone does not show the
        // damage.
        if (damaged) File.WriteAllBytes(path, [.. sound[..(sound.Length / 2)], 0, 10, 9, 9, 9]);
        else File.Delete(path);
        // Write reaches only the source folder, so the leftover is made there and moved out before
        // the build could take it for a source.
        Write("leftover", "");
        File.Move(Path.Combine(Source, "leftover"), Path.Combine(Output, "ui", "a.assetbundle.new"));
        Assert.NotEqual(0, Build().Made);
        // What is made again must equal the first result byte for byte, the index included; a time
        // or a random number in the output would break this.
        Assert.Equal(sound, File.ReadAllBytes(path));
        Assert.Equal(0, Build().Made);
        Assert.False(File.Exists(Path.Combine(Output, "ui", "a.assetbundle.new")));
    }

    [Fact]
    public void A_file_that_goes_while_we_build_is_a_fault_and_stops_nothing_else()
    {
        string gone = Path.Combine(Source, "gone.png");
        Write("ui/A.xml", "<node/>");
        // The job names a source that was never there, which stands for one that vanished after it
        // was listed. The fault carries its path.
        var fault = Assert.Single(new ContentBuilder(Source, Output).Build([new("UI/Gone", [gone], () => [])]));
        Assert.Equal(gone, fault.File);
        Assert.NotNull(new PackageFiles(Output).Find("UI/A"));
    }

    [Fact]
    public void A_recipe_is_made_again_when_its_code_or_its_values_change()
    {
        // The address uses only the first letter, so bee and bear both make UI/b: the captured
        // value changes, the address does not. Fail has the address of apple but other code, and
        // its exception comes back as a fault, which shows that the old package was not simply
        // kept.
        static Job Greet(string text) => Job.Recipe("UI/" + text[0], ".txt", () => new FileData("", Encoding.UTF8.GetBytes(text)));
        static Job Fail() => Job.Recipe("UI/a", ".txt", () => throw new InvalidOperationException("too few legs"));
        Build(Greet("apple"), Greet("bee"));
        Assert.Equal(0, Build(Greet("apple"), Greet("bee")).Made);
        Assert.Equal(1, Build(Greet("apple"), Greet("bear")).Made);
        var fault = Assert.Single(new ContentBuilder(Source, Output).Build([Fail(), Greet("bear")]));
        Assert.EndsWith("BuilderTests.cs", fault.File);
        Assert.Contains("too few legs", fault.Message);
    }

    [Fact]
    public void A_file_takes_the_place_of_a_recipe()
    {
        Job recipe = Job.Recipe("UI/Greeting", ".txt", () => new FileData("", "recipe"u8.ToArray()));
        Write("texts/a.txt", "one:1");
        Build(recipe);
        Assert.Equal("recipe", new PackageFiles(Output).Open("UI/Greeting").Load<FileData>().Text);
        // Addresses ignore case, so this file meets the recipe UI/Greeting and wins, although the
        // recipe has not changed.
        Write("ui/greeting.txt", "by hand");
        Build(recipe);
        Assert.Equal("by hand", new PackageFiles(Output).Open("UI/Greeting").Load<FileData>().Text);
    }

    [Fact]
    public void A_font_with_a_changed_byte_is_refused_and_the_table_is_named()
    {
        using var stream = typeof(Realm.Engine.Ui.Text.UIFont).Assembly.GetManifestResourceStream("fonts/Lato-Heavy")!;
        byte[] font = new byte[stream.Length];
        stream.ReadExactly(font);
        Directory.CreateDirectory(Path.Combine(Source, "fonts"));
        string file = Path.Combine(Source, "fonts", "a.ttf");
        File.WriteAllBytes(file, font);
        Build();
        // The first glyf in the file is its entry in the table directory: four bytes of tag, four
        // of checksum, then the offset as a big-endian number, hence the 8. One bit flipped 1000
        // bytes into the table is enough to make the checksum wrong.
        int entry = font.AsSpan().IndexOf("glyf"u8);
        font[System.Buffers.Binary.BinaryPrimitives.ReadInt32BigEndian(font.AsSpan(entry + 8)) + 1000] ^= 0x40;
        File.WriteAllBytes(file, font);
        Assert.Contains("damaged in its table \"glyf\"", Assert.Single(new ContentBuilder(Source, Output).Build([])).Message);
    }

    [Fact]
    public void A_picture_becomes_the_ground_of_its_map_and_a_model_is_refused_there()
    {
        Write("maps/9.xml", "<map id=\"9\" scene=\"7\" width=\"3000\" height=\"800\"><ground/></map>");
        Directory.CreateDirectory(Path.Combine(Source, "Scene"));
        File.WriteAllBytes(Path.Combine(Source, "Scene", "7.png"), PngFile.Write(new PictureData(3000, 400, new byte[3000 * 400 * 4])));
        Build();
        var package = new PackageFiles(Output).Open("Scene/7");
        // Twice as large, since it must reach the upper edge.
        string layout = package.Load<FileData>().Text;
        // The picture of 3000 by 400 grows to 6000 by 800 to fill the height of the map. At 100 to
        // a unit that is 60 by 8, from -30 to 30. The first piece takes 2048 pixels of the
        // picture, 40.96 units wide, and its middle lies at -30 + 20.48 = -9.52. The other 952
        // pixels make the second .png.
        Assert.Contains("sprite=\"ground0\" x=\"-9.52\" y=\"0\" width=\"40.96\" height=\"8\"", layout);
        Assert.Equal(2, package.AssetNames.Count(name => name.EndsWith(".png", StringComparison.Ordinal)));
        File.Delete(Path.Combine(Source, "Scene", "7.png"));
        Write("Scene/7.glb", "glTF");
        Assert.Contains("a scenery is one .png", Assert.Single(new ContentBuilder(Source, Output).Build([])).Message);
    }

    [Fact]
    public void A_file_of_another_kind_takes_no_place()
    {
        Write("Model/Monster/1/Model/1.txt", "a slime, I promise");
        // The recipe makes a .model, which a .glb may replace. The .txt has the same address but
        // the wrong kind, so the build reports it instead of choosing between the two.
        var recipe = Job.Recipe("Model/Monster/1/Model/1", ".model", () => new FileData("", []));
        Assert.Contains("only a .glb can take its place", Assert.Single(new ContentBuilder(Source, Output).Build([recipe])).Message);
    }

    [Theory]
    [InlineData("Music/1101.ogg", "the game never asks for Music/1101, but for Music/Scene/1101;")]
    [InlineData("Music/Scene/1102.ogg", null)]
    [InlineData("Music/Scene/1103.ogg", "the game never asks for Music/Scene/1103")]
    [InlineData("Music/horn.ogg", null)]
    [InlineData("icons/common/bagg.png", "the game never asks for an icon bagg")]
    [InlineData("icons/common/horn.png", null)]
    public void Whoever_drops_in_what_nobody_asks_for_is_told(string name, string? told)
    {
        // Three things ask for names here: this table for the music 1102, the layout for horn, and
        // the recipe below for Music/Scene/1101. Hence a file Music/1101 is pointed to the scene
        // folder, while nothing mentions 1103 at all.
        Write("tables/SysMapVo/a.tsv", "id\tmusic\n1\t1102");
        Write("ui/A.xml", "<node name='horn' music='Music/horn'/>");
        string file = Path.Combine(Source, name);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, PngFile.Write(new PictureData(1, 1, [1, 2, 3, 255])));
        // Console.Error belongs to the whole process, so it is put back in finally, also when the
        // build throws.
        var console = Console.Error;
        var warnings = new StringWriter();
        try
        {
            Console.SetError(warnings);
            // It is no sound, which is told besides.
            new ContentBuilder(Source, Output).Build([Job.Recipe("Music/Scene/1101", ".wav", () => new FileData("", []))]);
        }
        finally { Console.SetError(console); }
        if (told == null) Assert.DoesNotContain("never asks", warnings.ToString());
        else Assert.Contains($"{file}: warning: {told}", warnings.ToString());
    }
}
