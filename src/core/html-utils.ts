import { COLOR_PALETTE } from './constants/colours';

const UNICODE_ESCAPES: Record<string, string> = { "'": '\\u0027', '&': '\\u0026', '<': '\\u003c', '>': '\\u003e' };

/**
 * Data of each type of link, for code that writes links and code that handles taps on them. The module that handles a
 * type declares it here.
 */
export interface LinkData {
  /** Command that a tap runs, with its arguments, separated by commas: "goto,m1001,30,40". */
  tv: string;
  /** A position on a map. A tap on the link does nothing. */
  pos: { name: string; id: unknown; pos: readonly number[]; tag: string };
}

/**
 * Writes the markup of rich texts. The texts may contain markup themselves, so pass everything that players have
 * written through `escapeRich` first.
 */
export class HtmlUtils {
  static addColor(text: string | number, color: string): string {
    return `<color=${color}>${text}</color>`;
  }

  static addOutline(text: string | number): string {
    return `<outline color=black width=2>${text}</outline>`;
  }

  static setColorAndOutline(text: string | number, color: string): string {
    return HtmlUtils.addOutline(HtmlUtils.addColor(text, color));
  }

  static addUnderline(text: string | number): string {
    return `<u>${text}</u>`;
  }

  /** A picture in the text, raised by `offset` pixels. */
  static addImg(name: string, offset?: number): string {
    return `<img src='${name}'${offset === undefined ? '' : ` offset=${offset}`}/>`;
  }

  /** A link. Its type determines what a tap does with the data. */
  static addClickHtml<Type extends keyof LinkData>(
    text: string | number,
    type: Type,
    data: LinkData[Type],
    color: string,
  ): string {
    return HtmlUtils.addColor(HtmlUtils.addLink(text, { type, data }), color);
  }

  /** A link without a colour of its own. Without `data`, the whole parameter is the data. */
  static addLink<Type extends keyof LinkData>(
    text: string | number,
    param: { type: Type } & (LinkData[Type] | { data: LinkData[Type] }),
  ): string {
    // The parameter stands between apostrophes inside a tag, and names may contain apostrophes and angle brackets.
    const safe = JSON.stringify(param).replace(/['&<>]/g, (letter) => UNICODE_ESCAPES[letter]!);
    return `<on click="_onRichClick" param='${safe}'>${text}</on>`;
  }

  static addItemTipsHtml(tempId: string, name: string, color: string): string {
    return HtmlUtils.addClickHtml(name, 'itemTips', tempId, color);
  }

  /** Text in a colour of `COLOR_PALETTE`. `ColorId` names some of the colours. */
  static colorText(text: string | number, colorId: number): string {
    return HtmlUtils.addColor(text, COLOR_PALETTE[colorId] ?? COLOR_PALETTE[0]!);
  }
}
