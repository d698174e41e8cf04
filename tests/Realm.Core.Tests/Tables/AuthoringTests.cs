/*
 * Checks how tab-separated text files are built into the binary table file and how mistakes in
 * them are reported. Author writes one file below the folder of its table, and TableFile.Build
 * then takes the whole tree and returns bytes, or no bytes and a list of errors. Built also reads
 * the bytes back, so the good cases test authoring and loading together. xUnit makes a new
 * instance for each test case, which gives each its own temporary folder.
 */
using Realm.Tables;
using Realm.Tables.Authoring;

namespace Realm.Core.Tests.Tables;

public sealed class AuthoringTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("tables").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Files_of_several_features_become_one_table_with_its_keys_made_by_the_rule()
    {
        // Doubled quotes inside a quoted cell are read as one. The key is made from id and lvl: 7
        // * 100 + 2 = 702.
        Author("SysBuffVo", "b", "id\tlvl\tname\tvalueArray\tshow", "7\t2\t\"Rage, \"\"blind\"\"\"\t[1,2,-3],[4,5,6]\tyes");
        // A remark may stand before the header, and the columns need not match those of the other
        // file; both rows land in one table.
        Author("SysBuffVo", "a", "# remark", "id\tlvl\tvalueArray", "7\t1\t[]");
        Author("SysGiftVo", "gifts", "id\ttype\tshow_icon", "1000001\t1\t[\"a, b\",c]");
        // The keys do not come from type, which is 5 and 6 here: the rows are numbered 1 and 2.
        Author("SysDigger", "digger", "type\tshow", "5\t1,2,3", "6\t");
        Author("SysMonsterVo", "monsters", "id\tgold\trecommend_power\tbuff_resist", "1\t0\t0\t[999999]");      // refuses every buff

        var tables = Built();

        Assert.Equal([701u, 702u], tables["SysBuffVo"].Keys);
        var buff = (SysBuffVo)tables["SysBuffVo"][702];
        Assert.Equal(("Rage, \"blind\"", true, ""), (buff.name, buff.show, buff.desc));
        Assert.Equal([[1, 2, -3], [4, 5, 6]], buff.valueArray);
        // The key is 1000001 * 100 + 1 = 100000101, from id and type.
        Assert.Equal(["a, b", "c"], ((SysGiftVo)tables["SysGiftVo"][100000101]).show_icon);
        Assert.Equal([1u, 2u], tables["SysDigger"].Keys);
        Assert.Equal([1u, 2u, 3u], ((SysDigger)tables["SysDigger"][1]).show);
    }

    [Theory]
    [InlineData("SysSkillFlair", "id\tskil_id", "1\t2", "(1): error TABLE: SysSkillFlair: there is no column \"skil_id\"")]
    [InlineData("SysSkillFlair", "id\tjob", "1\tone", "(2): error TABLE: SysSkillFlair 1 job: \"one\" is not a whole number")]
    [InlineData("SysSkillFlair", "id\tjob", "1\t2\t3", "(2): error TABLE: SysSkillFlair: the line has 3 cells")]
    [InlineData("SysSkillFlair", "unikey\tid", "4\t5", "SysSkillFlair 4 unikey: the key must be 5")]
    [InlineData("SysSkillFlair", "id\tpos", "1\t[1,2", "SysSkillFlair 1 pos: a closing bracket is missing")]
    [InlineData("SysSkillFlair", "id\tskill_id", "1\t[77777]", "SysSkillFlair 1 skill_id: there is no skill 77777")]
    [InlineData("SysMonsterPosVo", "id", "5", "SysMonsterPosVo 1 id: there is no monster 5")]
    [InlineData("SysMiscClient", "num", "[[1]]", "(1): error TABLE: SysMiscClient unikey: this table needs the column unikey")]
    [InlineData("SysItemVo", "id\tneed_goods", "1\t5", "SysItemVo 1 need_goods: \"5\" must stand in brackets")]
    [InlineData("SysItemVo", "id\tneed_goods", "1\t[[9,1]]", "SysItemVo 1 need_goods: there is no goods 9")]
    [InlineData("SysItemVo", "id", "100000001", "SysItemVo 100000001 id: 100000001 is not between 1 and 100000000")]
    [InlineData("SysMonsterVo", "id\trecommend_power", "1\t5", "SysMonsterVo 1 gold: at least one entry is needed")]
    [InlineData("SysNothing", "id", "1", "SysNothing: there is no table of this name")]
    public void A_mistake_is_named_with_file_line_record_and_column(string table, string columns, string row, string message)
    {
        Author(table, "feature", columns, row);
        var build = TableFile.Build(folder);
        // A single error is enough to leave the output empty.
        Assert.Empty(build.Bytes);
        Assert.Contains(build.Errors, error => error.ToString().Contains(message) && error.File.EndsWith("feature.tsv"));
    }

    [Fact]
    public void A_key_that_two_features_use_is_reported_with_both_places()
    {
        Author("SysErrorCodeVo", "a", "id\tdesc", "1\tone");
        Author("SysErrorCodeVo", "b", "id\tdesc", "2\ttwo", "1\tone again");
        var error = Assert.Single(TableFile.Build(folder).Errors);
        Assert.Equal(3, error.Line);
        Assert.EndsWith("a.tsv(2)", error.Message);
    }

    /// <summary>Fills one row of every table with zeros: a rule or a meaning in a schema that cannot be read shows here.</summary>
    [Fact]
    public void Every_rule_and_meaning_in_the_schemas_can_be_read()
    {
        // The row holds the key 0 and then one empty cell for each column, hence as many tabs as
        // columns.
        foreach (var table in TableList.All)
            Author(table.Name, "row", "unikey\t" + string.Join('\t', table.Columns.Select(column => column.Name)), "0" + new string('\t', table.Columns.Count));
        // Such a row may break other rules, and those errors are let through; what counts is that
        // no message speaks of a key rule.
        Assert.All(TableFile.Build(folder).Errors, error => Assert.DoesNotContain("key rule", error.Message));
    }

    void Author(string table, string feature, params string[] lines)
    {
        Directory.CreateDirectory(Path.Combine(folder, table));
        File.WriteAllLines(Path.Combine(folder, table, feature + ".tsv"), lines);
    }

    Dictionary<string, Dictionary<uint, object>> Built()
    {
        var build = TableFile.Build(folder);
        Assert.Empty(build.Errors);
        Dictionary<string, Dictionary<uint, object>> tables = [];
        // The callback delivers the tables when the enumerator reaches its end, so the loop has to
        // run out before the return.
        using var reading = SysDataRead.Read(build.Bytes, read => tables = read);
        while (reading.MoveNext()) { }
        return tables;
    }
}
