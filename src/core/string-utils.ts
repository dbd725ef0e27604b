type Text = string | null | undefined;

export class StringUtils {
  static isEmpty(text: Text): text is '' | null | undefined {
    return text === '' || text === null || text === undefined;
  }

  static isNotEmpty(text: Text): text is string {
    return !StringUtils.isEmpty(text);
  }

  /** Fills "%s" and "%d" in order of appearance, "{0}" by index. A placeholder without a value stays as it is. */
  static formatStr(pattern: string, ...values: (string | number)[]): string {
    let next = 0;
    // One pass with a function: neither "$&" nor "%s" in a player's name means anything here.
    return pattern.replace(/%[sd]|\{(\d+)\}/g, (placeholder, index?: string) =>
      String(values[index === undefined ? next++ : Number(index)] ?? placeholder),
    );
  }

  static padStart0(value: number, width: number): string {
    return String(value).padStart(width, '0');
  }

  /** The first run of digits as a number, 0 when there is none. */
  static extractNumberFromString(text: string): number {
    return Number(/\d+/.exec(text)?.[0] ?? 0);
  }

  /** Split once, or twice: "1,2;3,4" by ";" and "," gives a list of lists. */
  static string2Arr(text: Text, separator: string): string[];
  static string2Arr(text: Text, separator1: string, separator2: string): string[][];
  static string2Arr(text: Text, separator1: string, separator2?: string): string[] | string[][] {
    const pieces = StringUtils.isEmpty(text) ? [] : text.split(separator1);
    return separator2 === undefined ? pieces : pieces.map((piece) => StringUtils.string2Arr(piece, separator2));
  }

  static string2Arr3(text: Text, separator1: string, separator2: string, separator3: string): string[][][] {
    return StringUtils.string2Arr(text, separator1).map((piece) =>
      StringUtils.string2Arr(piece, separator2, separator3),
    );
  }

  static string2NumberArr(text: Text, separator: string): number[];
  static string2NumberArr(text: Text, separator1: string, separator2: string): number[][];
  static string2NumberArr(text: Text, separator1: string, separator2?: string): number[] | number[][] {
    return separator2 === undefined
      ? StringUtils.string2Arr(text, separator1).map(Number)
      : StringUtils.string2Arr(text, separator1, separator2).map((piece) => piece.map(Number));
  }

  static string2NumberArr3(text: Text, separator1: string, separator2: string, separator3: string): number[][][] {
    return StringUtils.string2Arr3(text, separator1, separator2, separator3).map((part) =>
      part.map((piece) => piece.map(Number)),
    );
  }
}
