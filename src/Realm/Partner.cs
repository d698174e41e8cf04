/*
 * Runs a journey for two: it builds the practice world in this process, hands it to a conductor
 * for two parts, and starts this same program again to join at the conductor's port. The world
 * must exist before the conductor, and the conductor before the second command line, which carries
 * the port. JoinPictures waits for the second program to end before it pairs the pictures of both.
 */
using System.Diagnostics;
using Realm.Commands;
using Realm.Engine.Assets;
using Realm.Engine.Diagnostics;
using Realm.Journeys;
using Realm.Practice;
using Realm.Practice.World;

namespace Realm;

/// <summary>The program that plays the second part of a <see cref="IForTwo"/>, in a window of its own, and the world in which both meet.</summary>
sealed class Partner : IDisposable
{
    const string Folder = "second";

    readonly Conductor conductor;
    readonly Process program;
    readonly string? shots;

    /// <param name="shots">Where the first one keeps its pictures.</param>
    public Partner(CommandLine line, Journey journey, WorldRules land, string? shots)
    {
        this.shots = shots;
        // Without a seed, chance starts from 1, so it gives the same sequence of numbers in every
        // run.
        var world = new PracticeWorld(Venue.FirstDay, new(), log: text => Log.Info(text), rules: land)
        {
            Files = line.Content,
            Chance = new Random(line.Seed ?? 1),
        };
        conductor = new(world, parts: 2);
        // The second program gets a data folder below the first one's, so the two do not write
        // into the same one.
        List<string> words = ["tour", journey.Name, "--joins", $"{Port}", "--content", line.Content, "--data", Path.Combine(line.Data, Folder)];
        if (line.Headless) words.Add("--headless");
        if (shots != null) words.AddRange("--shots", Path.Combine(shots, Folder));
        if (line.Get(TourCommand.Watch)) words.Add("--watch");
        if (line.Get(TourCommand.Load) is { } load) words.AddRange("--load", $"{load}");
        // Under "dotnet realm.dll" the program is not the file that runs.
        string self = Environment.ProcessPath!, code = Environment.GetCommandLineArgs()[0];
        if (Path.GetFileNameWithoutExtension(self) == "dotnet") words.Insert(0, code);
        if (line.Size is var (width, height)) words.AddRange("--size", $"{width}x{height}");
        program = Process.Start(new ProcessStartInfo(self, words))!;
        program.EnableRaisingEvents = true;
        program.Exited += (_, _) => conductor.GiveUp("it has ended");
    }

    public int Port => conductor.Port;

    /// <summary>Puts the pictures that both have taken in one moment side by side.</summary>
    public void JoinPictures()
    {
        program.WaitForExit();
        if (shots == null) return;
        // Two characters and a hyphen must come first, so the "both-" pictures written below are
        // not taken as input by a later call.
        foreach (string left in Directory.GetFiles(shots, "??-*.png").Order())
        {
            // Cutting the first two characters turns "03-town.png" into "-town.png", so pictures
            // pair by caption even if their numbers differ. With no match, or more than one, the
            // picture is left out.
            string caption = Path.GetFileName(left)[2..];
            if (Directory.GetFiles(Path.Combine(shots, Folder), $"*{caption}", SearchOption.AllDirectories) is [var right])
                File.WriteAllBytes(Path.Combine(shots, $"both-{Path.GetFileName(left)}"), PngFile.Write(Join(Read(left), Read(right))));
        }

        static PictureData Read(string file) => PictureFile.Read(File.ReadAllBytes(file), file);
    }

    static PictureData Join(PictureData left, PictureData right)
    {
        // A picture of 100 by 50 with 20,000 bytes has 4 channels and rows of 400 bytes. The right
        // one must have as many channels, and at least as many rows.
        int channels = left.Pixels.Length / (left.Width * left.Height), row = left.Width * channels, other = right.Width * channels;
        var pixels = new byte[(row + other) * left.Height];
        for (int y = 0; y < left.Height; y++)
        {
            left.Pixels.AsSpan(y * row, row).CopyTo(pixels.AsSpan(y * (row + other)));
            right.Pixels.AsSpan(y * other, other).CopyTo(pixels.AsSpan(y * (row + other) + row));
        }
        return new(left.Width + right.Width, left.Height, pixels);
    }

    public void Dispose()
    {
        // The conductor closes first, because the wait after it has no time limit.
        conductor.Dispose();
        program.WaitForExit();
        program.Dispose();
    }
}
