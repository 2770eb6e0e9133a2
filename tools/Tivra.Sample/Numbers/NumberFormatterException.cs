/*
 * Signals input that NumberFormatter cannot format or parse, and holds the templates of its
 * messages. Their numbered places are filled in by Fault before the exception is created.
 */
namespace Tivra.Tools.Common;

public class NumberFormatterException(string message) : Exception(message)
{
    public const string FORMAT_VALUE_INVALID_MESSAGE = "Failed to format double, value {0} is invalid";
    public const string FORMAT_DECIMALS_INVALID_MESSAGE = "Failed to format double, maxDecimals {0} is lower than minDecimals {1}";
    public const string PARSE_NUMERIC_VALUE_INVALID_MESSAGE = "Failed to parse string \"{0}\", numeric value could not be parsed";
    public const string PARSE_SUFFIX_VALUE_INVALID_MESSAGE = "Failed to parse string \"{0}\", suffix value is invalid";
}
