using Xunit;

namespace Foothold.Tests;

/// <summary>For tests that measure time or memory: nothing else runs at the same time.</summary>
[CollectionDefinition(nameof(RunsAlone), DisableParallelization = true)]
public class RunsAlone;
