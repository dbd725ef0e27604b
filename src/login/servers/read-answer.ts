import type { ServerList } from './server-groups';
import { LoginCode, type ServerAnswer } from './server-info';

export interface ListAnswer {
  code: number;
  message?: string;
  result?: ServerList;
}

type FieldTypes = Readonly<Record<string, 'number' | 'string' | 'object' | 'number?' | 'string?' | 'object?'>>;

const answerFieldTypes: FieldTypes = { code: 'number', message: 'string?', result: 'object?' };
const serverFieldTypes: FieldTypes = {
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
const listFieldTypes: FieldTypes = { max: 'number', extr: 'string?', history: 'string?', serverNames: 'object?' };

/**
 * Server from an endpoint's answer; `undefined` if the answer can't be read. A refusal needn't contain all fields of
 * the server.
 */
export const readServerAnswer = (data: unknown): ServerAnswer | undefined => checkAnswer(data, serverFieldTypes);

export function readServerList(data: unknown): ListAnswer | undefined {
  const answer = checkAnswer<ListAnswer>(data, listFieldTypes);
  const names = Object.values(answer?.result?.serverNames ?? {});
  return names.every((name) => typeof name === 'string') ? answer : undefined;
}

function checkAnswer<Answer extends { code: number; result?: object }>(
  data: unknown,
  ofResult: FieldTypes,
): Answer | undefined {
  if (!hasTypes(data, answerFieldTypes)) return undefined;
  const answer = data as Answer;
  return !answer.result || hasTypes(answer.result, ofResult, answer.code !== LoginCode.success) ? answer : undefined;
}

function hasTypes(data: unknown, types: FieldTypes, mayLack = false): boolean {
  const fields: Readonly<Record<string, unknown>> = Object(data);
  return Object.entries(types).every(([field, type]) => {
    const value = fields[field] ?? undefined;
    return value === undefined ? mayLack || type.endsWith('?') : type.startsWith(typeof value);
  });
}
