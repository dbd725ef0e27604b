import type { ServerList } from './server-groups';
import { LoginCode, type ServerAnswer } from './server-info';

export interface ListAnswer {
  code: number;
  message?: string;
  result?: ServerList;
}

type Types = Readonly<Record<string, 'number' | 'string' | 'object' | 'number?' | 'string?' | 'object?'>>;

const ofAnswer: Types = { code: 'number', message: 'string?', result: 'object?' };
const ofServer: Types = {
  index: 'number',
  id: 'string',
  ip: 'string',
  name: 'string?',
  status: 'number?',
  code: 'string?',
  accountId: 'string?',
  clientExt: 'string?',
  clientExt3: 'string?',
  nver: 'number?',
  message: 'string?',
};
const ofList: Types = { max: 'number', extr: 'string?', history: 'string?', serverNames: 'object?' };

/** What an endpoint says of a server. What can't be read counts as no answer. A refusal needn't tell of the server. */
export const readServerAnswer = (data: unknown): ServerAnswer | undefined => read(data, ofServer);

export function readServerList(data: unknown): ListAnswer | undefined {
  const answer = read<ListAnswer>(data, ofList);
  const names = Object.values(answer?.result?.serverNames ?? {});
  return names.every((name) => typeof name === 'string') ? answer : undefined;
}

function read<Answer extends { code: number; result?: object }>(data: unknown, ofResult: Types): Answer | undefined {
  if (!fits(data, ofAnswer)) return undefined;
  const answer = data as Answer;
  return !answer.result || fits(answer.result, ofResult, answer.code !== LoginCode.success) ? answer : undefined;
}

function fits(data: unknown, types: Types, mayLack = false): boolean {
  const fields: Readonly<Record<string, unknown>> = Object(data);
  return Object.entries(types).every(([field, type]) => {
    const value = fields[field] ?? undefined;
    return value === undefined ? mayLack || type.endsWith('?') : type.startsWith(typeof value);
  });
}
