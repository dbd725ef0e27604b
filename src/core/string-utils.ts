type OptionalText = string | null | undefined;

export class StringUtils {
  static isEmpty(text: OptionalText): text is '' | null | undefined {
    return text === '' || text === null || text === undefined;
  }

  static isNotEmpty(text: OptionalText): text is string {
    return !StringUtils.isEmpty(text);
  }

  /** Replaces "%s" and "%d" in their order, and "{0}" by index. A placeholder without a value stays in the text. */
  static formatStr(pattern: string, ...values: (string | number)[]): string {
    let next = 0;
    // Replaces everything in one pass, so that "$&" or "%s" in a player's name isn't taken for a placeholder.
    return pattern.replace(/%[sd]|\{(\d+)\}/g, (placeholder, index?: string) =>
      String(values[index === undefined ? next++ : Number(index)] ?? placeholder),
    );
  }

  static padStart0(value: number, width: number): string {
    return String(value).padStart(width, '0');
  }

  /** Returns the first number in the text, or 0 if there is none. */
  static extractNumberFromString(text: string): number {
    return Number(/\d+/.exec(text)?.[0] ?? 0);
  }

  /** Splits a text into a list, or with two separators into a list of lists: "1,2;3,4" with ";" and ",". */
  static string2Arr(text: OptionalText, separator: string): string[];
  static string2Arr(text: OptionalText, separator1: string, separator2: string): string[][];
  static string2Arr(text: OptionalText, separator1: string, separator2?: string): string[] | string[][] {
    const pieces = StringUtils.isEmpty(text) ? [] : text.split(separator1);
    return separator2 === undefined ? pieces : pieces.map((piece) => StringUtils.string2Arr(piece, separator2));
  }

  static string2Arr3(text: OptionalText, separator1: string, separator2: string, separator3: string): string[][][] {
    return StringUtils.string2Arr(text, separator1).map((piece) =>
      StringUtils.string2Arr(piece, separator2, separator3),
    );
  }

  static string2NumberArr(text: OptionalText, separator: string): number[];
  static string2NumberArr(text: OptionalText, separator1: string, separator2: string): number[][];
  static string2NumberArr(text: OptionalText, separator1: string, separator2?: string): number[] | number[][] {
    return separator2 === undefined
      ? StringUtils.string2Arr(text, separator1).map(Number)
      : StringUtils.string2Arr(text, separator1, separator2).map((piece) => piece.map(Number));
  }

  static string2NumberArr3(
    text: OptionalText,
    separator1: string,
    separator2: string,
    separator3: string,
  ): number[][][] {
    return StringUtils.string2Arr3(text, separator1, separator2, separator3).map((part) =>
      part.map((piece) => piece.map(Number)),
    );
  }
}
