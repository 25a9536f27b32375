/*
 * Checks that a request can be loaded by bare name from a .secret file in the program's own
 * folder, and that a path or a missing file ends in an error. The file is written first, the load
 * runs as a step while the test advances frames, and the file is deleted whatever happens.
 */
using Vantor.Foundation.Tests;
using Vantor.Parameters;

namespace Vantor.Game.Tests.Parameters;

public sealed class RequestFileTests
{
    /// <summary>
    /// The {0} stands for the name of the file, which is new for each case.
    /// </summary>
    [Theory]
    [InlineData("{0}", null)]
    [InlineData("./{0}", "no bare file name")]
    [InlineData("{0}-missing", "-missing.secret")]
    public void A_request_is_read_only_from_a_file_beside_the_program(string asked, string? error)
    {
        using var stage = new Stage();
        var name = Guid.NewGuid().ToString();
        var path = Path.Combine(AppContext.BaseDirectory, name + ".secret");
        File.WriteAllText(path, """{"levelInfo":{"name":"From the file"}}""");
        try
        {
            SingletonParameters.Instance.StartStep(SingletonParameters.Instance.GetParametersFromText(asked.Replace("{0}", name)));
            // The disk goes by the wall clock, not by the run's.
            Assert.True(SpinWait.SpinUntil(() =>
            {
                // Each poll runs a frame so that the step can go on; waiting ends at an error or
                // once the level has its new name.
                stage.Frame();
                return stage.Errors.Count > 0 || SingletonParameters.Level.name == "From the file";
            }, TimeSpan.FromMinutes(1)));
            if (error is not null) stage.ExpectError(error);
        }
        finally
        {
            File.Delete(path);
        }
    }
}
