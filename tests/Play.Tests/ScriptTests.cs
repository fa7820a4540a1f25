using System.Diagnostics;

namespace Vornhollow.Play.Tests;

[Platform("Linux")]
public class ScriptTests
{
    private static readonly string sources = Path.GetFullPath(Path.Combine(Content.Folder, ".."));

    /// <summary>A compiler that only notes where it shall build.</summary>
    private const string Compiler = """
        #!/bin/sh
        case $1 in
          build) dirname "$(dirname "$2")" > "$NOTE"; exit 1 ;;
          *) pwd > "$NOTE"; exit 1 ;;
        esac
        """;

    /// <summary>In the folder $1 a game that has only ./play and, for a compiler, the script $2.</summary>
    private const string Lay = """
        cd "$1"
        mkdir -p src/Desktop content scripts tools
        cp "$0/play" .
        echo 'prepare_to_play() { :; }' > scripts/prepare.sh
        touch Directory.Build.props .editorconfig content/Content.targets content/package.json
        printf '%s' "$2" > tools/dotnet
        chmod +x tools/dotnet
        export PATH=$1/tools:$PATH NOTE=$1/note

        """;

    /// <summary>As in a home on a second disk, or by a link in ~/bin. Under a link's name a build does not find its own parts.</summary>
    [Test]
    public async Task TheGameIsBuiltWhereItReallyLies([Values("play", "test")] string script, [Values] bool isScriptLinked)
    {
        using var folder = new TemporaryFolder();
        const string Link = """
            cd "$1"
            mkdir -p game/src/Desktop game/content game/scripts tools elsewhere
            cp "$0/play" "$0/test" game
            echo 'prepare_to_play() { :; }; prepare_to_test() { :; }' > game/scripts/prepare.sh
            touch game/Directory.Build.props game/.editorconfig game/content/Content.targets game/content/package.json
            ln -s game link
            ln -s "../link/$2" elsewhere/script
            printf '%s' "$3" > tools/dotnet
            chmod +x tools/dotnet
            echo nowhere > note
            (cd game && pwd -P) > place
            PATH=$1/tools:$PATH NOTE=$1/note "./$4" > said 2>&1
            """;
        await Run(Link, sources, folder.Path, script, Compiler, isScriptLinked ? "elsewhere/script" : $"link/{script}");
        Assert.That(Read("note"), Is.EqualTo(Read("place")));

        string Read(string name) => File.ReadAllText(Path.Combine(folder.Path, name));
    }

    /// <summary>The next build would take such a file for finished, and the game would never start again.</summary>
    [TestCase("bin/Engine.dll")]
    [TestCase("bin/libSDL3.so")]
    [TestCase("obj/Engine.AssemblyInfo.cs")]
    public async Task WhatAPowerCutHasLeftEmptyIsBuiltAnew(string torn)
    {
        using var folder = new TemporaryFolder();
        const string Builder = """
            #!/bin/sh
            case $1 in
              build) echo built >> "$NOTE"; mkdir -p "$2/bin"; echo whole | tee "$2/bin/Vornhollow.dll" > "$2/bin/Engine.dll" ;;
              msbuild) echo "$2/bin/Vornhollow.dll" ;;
            esac
            """;
        const string Play = """
            mkdir content/fonts
            echo whole > content/icons.json
            ./play && ./play && wc -l < note
            : > "src/Desktop/$3"
            touch -t 202601010000 "src/Desktop/$3"
            ./play && wc -l < note && ls content
            """;
        string said = await Run(Lay + Play, sources, folder.Path, Builder, torn);
        Assert.That(
            said.Split('\n', StringSplitOptions.TrimEntries),
            Is.EqualTo((string[])["1", "2", "Content.targets", "fonts", "package.json", ""])
        );
    }

    /// <summary>NuGet fetches what is missing. Many packages hold empty files on purpose.</summary>
    [Test]
    public async Task LibrariesThatAPowerCutHasLeftEmptyAreFetchedAnew()
    {
        using var folder = new TemporaryFolder();
        const string Play = """
            mkdir src/Engine
            cp "$0/src/Engine/packages.lock.json" src/Engine
            for empty in skiasharp/1/.nupkg.metadata skiasharp/2/lib/_._ silk.net.opengl/1/lib/Silk.dll others/1/lib/Others.dll; do
              mkdir -p "packages/${empty%/*}"
              touch -t 202601010000 "packages/$empty"
            done
            NUGET_PACKAGES=$1/packages ./play 2>/dev/null
            cd packages && ls -d */*
            """;
        string left = await Run(Lay + Play, sources, folder.Path, Compiler);
        Assert.That(left.Split('\n', StringSplitOptions.RemoveEmptyEntries), Is.EqualTo((string[])["others/1", "skiasharp/2"]));
    }

    [Test]
    public async Task FontsThatSomebodyHasDeletedAreFetchedAnew()
    {
        using var folder = new TemporaryFolder();
        const string Play = """
            echo whole > content/icons.json
            ./play 2>/dev/null
            ls content
            """;
        string left = await Run(Lay + Play, sources, folder.Path, Compiler);
        Assert.That(left, Does.Not.Contain("icons.json"), "The build would take them for fetched");
    }

    [Test]
    public async Task FontsThatFoundNoRoomOnTheDiskAreFetchedOnceThereIsSome()
    {
        using var folder = new TemporaryFolder();
        // Like the real one it keeps what it finds, and calls a full disk a success.
        const string Npm = """
            #!/bin/sh
            sed -n 's/.*<Font Include="\([^"]*\)".*/@expo-google-fonts\/\1.ttf/p' "$CONTENT/Content.targets" > list
            echo @iconify-json/game-icons/icons.json >> list
            while read -r file; do
              [ -f "node_modules/$file" ] || { mkdir -p "node_modules/${file%/*}" && printf '%s' "$ROOM" > "node_modules/$file"; }
            done < list
            [ -n "$ROOM" ] || echo 'npm warn tar TAR_ENTRY_ERROR ENOSPC: no space left on device, write' >&2
            """;
        // The apostrophe in the folder's name must not end the list of fonts.
        const string Fetch = """
            mkdir "$1/Bob's games"
            cd "$1/Bob's games"
            mkdir content tools
            cp "$0/content/Content.targets" "$0/content/package.json" content
            cat > game.proj <<X
            <Project>
              <PropertyGroup><BaseIntermediateOutputPath>obj/</BaseIntermediateOutputPath></PropertyGroup>
              <Import Project="content/Content.targets" />
            </Project>
            X
            printf '%s' "$2" > tools/npm
            chmod +x tools/npm
            export PATH=$PWD/tools:$PATH CONTENT=$PWD/content
            ROOM= dotnet msbuild game.proj -t:FetchFontsAndIcons >&2
            ROOM=whole dotnet msbuild game.proj -t:FetchFontsAndIcons >&2
            find content/fonts content/icons.json -type f | wc -l
            find content/fonts content/icons.json -type f ! -size 5c
            """;
        string said = await Run(Fetch, sources, folder.Path, Npm);
        Assert.That(said.Trim(), Is.EqualTo("13"));
    }

    [Test]
    public async Task AWarningStopsTheChecksAlsoWhereItWasBuiltBefore()
    {
        using var folder = new TemporaryFolder();
        // The real one builds; here is nothing to lay out or to test.
        const string Builder = """
            #!/bin/sh
            case $1 in restore | build) PATH=${PATH#*:} exec dotnet "$@" ;; esac
            """;
        const string Check = """
            cd "$1"
            mkdir scripts tools
            cp "$0/test" "$0/Directory.Build.props" .
            echo 'prepare_to_test() { :; }; is_linux() { false; }' > scripts/prepare.sh
            echo '<Project Sdk="Microsoft.NET.Sdk" />' > Land.csproj
            echo '#warning unfinished' > Land.cs
            printf '%s' "$2" > tools/dotnet
            chmod +x tools/dotnet
            export PATH=$1/tools:$PATH
            CI= ./test Land > /dev/null && echo passed
            CI=true ./test Land > /dev/null || echo stopped
            """;
        string said = await Run(Check, sources, folder.Path, Builder);
        Assert.That(said.Split('\n', StringSplitOptions.RemoveEmptyEntries), Is.EqualTo((string[])["passed", "stopped"]));
    }

    /// <summary>Answers what the commands have written.</summary>
    private static async Task<string> Run(string commands, params string[] words)
    {
        using var shell = Process.Start(new ProcessStartInfo("sh", ["-c", commands, .. words]) { RedirectStandardOutput = true })!;
        string said = await shell.StandardOutput.ReadToEndAsync();
        await shell.WaitForExitAsync();
        return said;
    }
}
