export interface Notice {
  title: string;
  text: string;
  type: number;
}

const NONE: Notice = {
  type: 4,
  title: 'Announcement notification',
  text: 'No announcement notification for the time being',
};

/** What the text is written in, and what JSON has in its place. */
const signs = [
  ['{{', '[{'],
  ['}}', '}]'],
  ['title =', '"title": '],
  ['text =', '"text": '],
  ['type =', '"type": '],
] as const;

/** The first of the notices that the endpoint sends. There is always something to show. */
export function readNotice(text = ''): Notice {
  if (!text.includes('title')) return NONE;
  const json = signs.reduce((text, [from, to]) => text.replaceAll(from, to), text).replace(/\n+/g, '');
  try {
    const [notice] = JSON.parse(json);
    return [notice.title, notice.text].every((words) => typeof words === 'string') ? notice : NONE;
  } catch {
    return NONE;
  }
}
