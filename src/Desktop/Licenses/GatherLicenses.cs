using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Runtime.Serialization.Json;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using Microsoft.Build.Framework;
using Task = Microsoft.Build.Utilities.Task;

/// <summary>
/// Runs while the game is published, and writes one text for each package of which something comes along. Where a package has no text of its
/// own but names a license, its copyright line stands over the standard text. A package that says nothing at all is an error.
/// </summary>
public class GatherLicenses : Task
{
    /// <summary>Every copied file of a package, with NuGetPackageId, AssetType and PathInPackage.</summary>
    [Required]
    public ITaskItem[] PackageFiles { get; set; }

    /// <summary>Fonts and icons, and among them the standard texts.</summary>
    [Required]
    public string NodeModules { get; set; }

    /// <summary>Folders of other things that have their texts in them, with the Name of each.</summary>
    public ITaskItem[] Folders { get; set; } = new ITaskItem[0];

    /// <summary>What lies in packages (or in our own code) without a text, each with its License and Copyright, and with its Package.</summary>
    public ITaskItem[] Others { get; set; } = new ITaskItem[0];

    [Required]
    public string Into { get; set; }

    private ILookup<string, ITaskItem> othersByPackage;

    public override bool Execute()
    {
        othersByPackage = Others.ToLookup(other => other.GetMetadata("Package"));
        if (Directory.Exists(Into))
            Directory.Delete(Into, recursive: true);
        Directory.CreateDirectory(Into);

        foreach (var files in PackageFiles.Where(file => file.GetMetadata("NuGetPackageId") != "").GroupBy(RootOf))
            WriteNuGet(
                files.Key,
                files.First().GetMetadata("NuGetPackageId"),
                files.Any(file => file.GetMetadata("AssetType") == "native")
            );
        foreach (var font in ReadJson(Path.Combine(NodeModules, "..", "package.json")).Element("dependencies").Elements())
            WriteNpm((string)font.Attribute("item") ?? font.Name.LocalName);
        foreach (var folder in Folders)
            Write(folder.GetMetadata("Name"), FindTexts(folder.ItemSpec), new string[0], "", hasUnnamed: false);
        foreach (var other in Others)
            Write(other.ItemSpec, new string[0], new[] { other.GetMetadata("License") }, other.GetMetadata("Copyright"), hasUnnamed: false);
        return !Log.HasLoggedErrors;
    }

    private static string RootOf(ITaskItem file)
    {
        string path = file.ItemSpec.Replace('\\', '/');
        return path.Substring(0, path.Length - file.GetMetadata("PathInPackage").Length);
    }

    private void WriteNuGet(string root, string id, bool isNative)
    {
        var about = XElement.Load(Directory.GetFiles(root, "*.nuspec").Single()).Elements().First();
        string Read(string name) => about.Elements().FirstOrDefault(element => element.Name.LocalName == name)?.Value ?? "";
        var texts = FindTexts(root);
        bool hasNamedFile = about
            .Elements()
            .Any(element => element.Name.LocalName == "license" && (string)element.Attribute("type") == "file");
        if (hasNamedFile)
            texts = texts.Append(Path.Combine(root, Read("license"))).Distinct().ToArray();
        string copyright = Read("copyright") == "" ? "Copyright (c) " + Read("authors") : Read("copyright");
        // The package's license speaks of the binding; the library in it is somebody else's.
        bool hasUnnamed = isNative && texts.Length == 0 && !othersByPackage.Contains(id);
        Write(id, texts, hasNamedFile ? new string[0] : IdsIn(Read("license")), copyright, hasUnnamed);
    }

    private void WriteNpm(string name)
    {
        string root = Path.Combine(NodeModules, name);
        var about = ReadJson(Path.Combine(root, "package.json"));
        string author = (string)about.Element("author") ?? "";
        var texts = FindTexts(root);
        if (texts.Length > 0 || !othersByPackage.Contains(name))
            Write(
                name.TrimStart('@').Replace('/', '-'),
                texts,
                IdsIn((string)about.Element("license") ?? ""),
                author,
                hasUnnamed: texts.Length == 0 && author == ""
            );
    }

    private void Write(string name, string[] texts, string[] licenses, string copyright, bool hasUnnamed)
    {
        var found =
            texts.Length > 0 ? texts.Select(File.ReadAllText).ToArray() : licenses.Select(id => StandardText(id, copyright)).ToArray();
        if (found.Length == 0 || found.Contains(null))
            Log.LogError(
                $"{name} has no license text, and none is known for \"{string.Join(", ", licenses)}\". Name it in Licenses.targets."
            );
        else if (hasUnnamed)
            Log.LogError($"{name} does not say whose work lies in it. Name that, with its license, in Licenses.targets.");
        else
            File.WriteAllText(
                Path.Combine(Into, name + ".txt"),
                string.Join("\n\n" + new string('-', 80) + "\n\n", found).TrimEnd() + "\n"
            );
    }

    private static string[] FindTexts(string root) =>
        Directory
            .GetFiles(root)
            .Where(path => Regex.IsMatch(Path.GetFileName(path), "^(licen[sc]e|copying|notice|third.?party)", RegexOptions.IgnoreCase))
            .OrderBy(path => path)
            .ToArray();

    /// <summary>"MIT AND OFL-1.1" names two.</summary>
    private static string[] IdsIn(string expression) => Regex.Split(expression, @"[\s()]+|\bAND\b|\bOR\b").Where(id => id != "").ToArray();

    private string StandardText(string id, string copyright)
    {
        string path = Path.Combine(NodeModules, "spdx-license-list", "licenses", id + ".json");
        if (!File.Exists(path))
            return null;
        string text = (string)ReadJson(path).Element("licenseText");
        return copyright + "\n\n" + Regex.Replace(text, @"^Copyright .*<.*>.*\n\n?", "", RegexOptions.Multiline);
    }

    private static XElement ReadJson(string path)
    {
        using (var reader = JsonReaderWriterFactory.CreateJsonReader(File.ReadAllBytes(path), XmlDictionaryReaderQuotas.Max))
            return XElement.Load(reader);
    }
}
