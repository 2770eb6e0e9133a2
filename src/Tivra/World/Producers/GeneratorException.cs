/*
 * Names the errors around generators, mostly to be logged; InvalidGeneratorSpeedException derives
 * directly from Exception, so a catch of GeneratorException does not cover it.
 */
namespace Tivra;

public class GeneratorException : Exception
{
    /// <summary>
    /// Null unless the constructor that takes an entity was used.
    /// </summary>
    public IGeneratorEntity? generatorEntity { get; }

    public GeneratorException(string message, Exception? innerException = null) : base(message, innerException) { }

    public GeneratorException(IGeneratorEntity generatorEntity, string message) : base(message) => this.generatorEntity = generatorEntity;
}

public class InvalidGeneratorUnitException(string message) : GeneratorException(message);

public class GeneratorNotFoundException(string message) : GeneratorException(message);

public class InvalidGeneratorSpeedException(string message) : Exception(message);
