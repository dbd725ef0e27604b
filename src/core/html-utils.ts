import { COLOR_PALETTE } from './constants/colours';

const UNSAFE: Record<string, string> = { "'": '\\u0027', '&': '\\u0026', '<': '\\u003c', '>': '\\u003e' };

/**
 * What each type of link brings along, for whoever writes one and for whoever follows it. The room that follows a type
 * declares it here.
 */
export interface LinkData {
  /** Words of a command, joined by commas. */
  tv: string;
  /** A place that is only named. */
  pos: { name: string; id: unknown; pos: readonly number[]; tag: string };
}

/**
 * Writes the markup of rich texts. The texts may hold markup themselves: what a player wrote passes `escapeRich` first.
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

  /** A picture in the line, raised by `offset` pixels. */
  static addImg(name: string, offset?: number): string {
    return `<img src='${name}'${offset === undefined ? '' : ` offset=${offset}`}/>`;
  }

  /** A link; its type says what a tap does with the data. */
  static addClickHtml<Type extends keyof LinkData>(
    text: string | number,
    type: Type,
    data: LinkData[Type],
    color: string,
  ): string {
    return HtmlUtils.addColor(HtmlUtils.addLink(text, { type, data }), color);
  }

  /** A link without a colour of its own. Without `data`, a tap hands on the whole parameter. */
  static addLink<Type extends keyof LinkData>(
    text: string | number,
    param: { type: Type } & (LinkData[Type] | { data: LinkData[Type] }),
  ): string {
    // The parameter stands between apostrophes, inside a tag: names may hold both.
    const safe = JSON.stringify(param).replace(/['&<>]/g, (letter) => UNSAFE[letter]!);
    return `<on click="_onRichClick" param='${safe}'>${text}</on>`;
  }

  static addItemTipsHtml(tempId: string, name: string, color: string): string {
    return HtmlUtils.addClickHtml(name, 'itemTips', tempId, color);
  }

  /** In a colour of the palette; `ColorId` names some. */
  static colorText(text: string | number, colorId: number): string {
    return HtmlUtils.addColor(text, COLOR_PALETTE[colorId] ?? COLOR_PALETTE[0]!);
  }
}
