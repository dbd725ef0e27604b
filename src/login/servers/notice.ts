export interface Notice {
  title: string;
  text: string;
  type: number;
}

const NO_NOTICE: Notice = {
  type: 4,
  title: 'Announcement notification',
  text: 'No announcement notification for the time being',
};

/** Parts of the notice's own format, and the JSON that replaces them. */
const jsonReplacements = [
  ['{{', '[{'],
  ['}}', '}]'],
  ['title =', '"title": '],
  ['text =', '"text": '],
  ['type =', '"type": '],
] as const;

/** First notice in the endpoint's answer. If there is none, a default notice. */
export function readNotice(text = ''): Notice {
  if (!text.includes('title')) return NO_NOTICE;
  const json = jsonReplacements.reduce((text, [from, to]) => text.replaceAll(from, to), text).replace(/\n+/g, '');
  try {
    const [notice] = JSON.parse(json);
    return [notice.title, notice.text].every((words) => typeof words === 'string') ? notice : NO_NOTICE;
  } catch {
    return NO_NOTICE;
  }
}
