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

    /// <summary>As in a home on a second disk, or by a link in ~/bin. Under a link's name a build does not find its own parts.</summary>
    [Test]
    public async Task TheGameIsBuiltWhereItReallyLies([Values("play", "test")] string script, [Values] bool isScriptLinked)
    {
        using var folder = new TemporaryFolder();
        const string Lay = """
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
        using var shell = Process.Start(
            "sh",
            ["-c", Lay, sources, folder.Path, script, Compiler, isScriptLinked ? "elsewhere/script" : $"link/{script}"]
        );
        await shell.WaitForExitAsync();
        Assert.That(Read("note"), Is.EqualTo(Read("place")));

        string Read(string name) => File.ReadAllText(Path.Combine(folder.Path, name));
    }
}
