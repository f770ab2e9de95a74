using Xunit;

namespace Foothold.Tests;

/// <summary>For tests that measure time or memory: nothing else runs beside them.</summary>
[CollectionDefinition(nameof(Alone), DisableParallelization = true)]
public class Alone;
