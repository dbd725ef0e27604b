/** Full-width signs, with the ordinary ones that replace them. The game's own fonts lack full-width signs. */
const fullWidthSigns: Record<string, string> = {
  '：': ':',
  '；': ';',
  '，': ',',
  '、': ',',
  '。': '.',
  '！': '!',
  '？': '?',
  '（': '(',
  '）': ')',
  '【': '[',
  '】': ']',
};
const FULL_WIDTH_PATTERN = new RegExp(`[${Object.keys(fullWidthSigns).join('')}]`, 'g');
/** Scripts to which full-width signs belong. They are drawn in the device's font, which has both. */
const EAST_ASIAN_PATTERN = /[\u3040-\u30ff\u3400-\u9fff\uac00-\ud7af]/;

/** Replaces full-width signs in texts with Latin letters by ordinary ones, and adds the space that was part of them. */
export function replaceFullWidth(text: string): string {
  if (text.search(FULL_WIDTH_PATTERN) < 0 || EAST_ASIAN_PATTERN.test(text)) return text;
  return text
    .replace(/[\p{L}\p{N}](?=[（【])/gu, '$& ')
    .replace(/[：；，、。](?!\s)|[！？）】](?=[\p{L}\p{N}])/gu, '$& ')
    .replace(FULL_WIDTH_PATTERN, (sign) => fullWidthSigns[sign]!);
}
