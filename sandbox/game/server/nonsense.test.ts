/*
 * Sends nearly every request of the catalogue with senseless bodies and checks that nothing is
 * written to console.error. This works because runHandler logs there each error that is not a
 * refusal. The first test uses a character in the world, the second a guest who has only logged
 * in.
 */
import { create, type DescMessage, type MessageInitShape } from '@bufbuild/protobuf';
import { expect, test, vi } from 'vitest';
import { catalogue } from '../../../src/net/catalogue';
import { MessageProto, MsgId, type RequestId } from '../../../src/net/message-proto';
import { playedCharacters } from '../world/played-characters.ts';
import { playAlone } from '../world/testing/alone.ts';
import { Guest } from '../world/testing/guest.ts';

/** Requests that end the connection or delete the character. */
const endingRequests: readonly number[] = [MsgId.C2S_1, MsgId.C2S_2, MsgId.C2S_3, MsgId.C2S_35];

/**
 * Leaves out entries without a request, number 0 and the ending requests.
 */
const questions = Object.entries(catalogue).flatMap(([key, [question]]) =>
  question === '—' || !Number(key) || endingRequests.includes(Number(key)) ? [] : (Number(key) as RequestId),
);

/** Builds a body in which every field holds `text`. */
function fillBody(type: DescMessage | undefined, text: string, number: number): object {
  if (!type) return {};
  const fields = type.fields.map((field) => {
    const value = 'scalar' in field && field.scalar === 9 ? text : number;
    // A list of plain values gets one entry, and other lists stay empty. Fields that are neither
    // lists nor plain values are left unset.
    if (field.fieldKind === 'list') return [field.localName, field.listKind === 'scalar' ? [value] : []];
    return [field.localName, field.fieldKind === 'scalar' ? value : undefined];
  });
  return create(type, Object.fromEntries(fields) as MessageInitShape<DescMessage>);
}

test.each([
  ['nothing', '', 0],
  ['what there is not', 'x', -1],
  ['far too much', '{}', 100_000_000],
])('requests for %s are refused, and nothing breaks', async (_, text, number) => {
  const { guest } = await playAlone('ava');
  const report = vi.spyOn(console, 'error');
  // One guest sends them all in turn, so each request also meets the state that earlier ones left.
  for (const id of questions) await guest.ask(id, fillBody(MessageProto.reqProtoMap.get(id), text, number) as never);
  expect(report.mock.calls.map((words) => words.join(' '))).toEqual([]);
});

test('requests right after the login break nothing', async () => {
  await playAlone('ava');
  const report = vi.spyOn(console, 'error');
  for (const id of questions) {
    // Every round starts without played characters and with a new connection, so no request
    // profits from an earlier one.
    playedCharacters.clear();
    const guest = await Guest.connect();
    await guest.logIn('ava');
    await guest.ask(MsgId.C2S_23);
    await guest.ask(id, fillBody(MessageProto.reqProtoMap.get(id), 'x', 1) as never);
    guest.leave();
  }
  expect(report.mock.calls.map((words) => words.join(' '))).toEqual([]);
});
