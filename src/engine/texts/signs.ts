/** Full-width signs and what stands for them in the game's own fonts, which don't have them. */
const signs: Record<string, string> = {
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
const FULL_WIDTH = new RegExp(`[${Object.keys(signs).join('')}]`, 'g');
/** Scripts to which the signs belong: the device's font has both. */
const FITTING = /[\u3040-\u30ff\u3400-\u9fff\uac00-\ud7af]/;

/** Beside Latin letters full-width signs become the usual ones, with the room that was part of them. */
export function latinSigns(text: string): string {
  if (text.search(FULL_WIDTH) < 0 || FITTING.test(text)) return text;
  return text
    .replace(/[\p{L}\p{N}](?=[（【])/gu, '$& ')
    .replace(/[：；，、。](?!\s)|[！？）】](?=[\p{L}\p{N}])/gu, '$& ')
    .replace(FULL_WIDTH, (sign) => signs[sign]!);
}
