import { beforeEach, expect, test } from 'vitest';
import '../../../core/feature';
import { SkillOrderType } from '../../../core/constants/codes';
import { DataFileName } from '../../../core/tables/data-file-name';
import { setTable } from '../../../core/tables/testing';
import { loadScene } from '../../../engine/scenes';
import { player } from '../../../engine/testing/player';
import { MsgId } from '../../../net/message-proto';
import { asked, askedFor, server } from '../../../net/testing';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import '../../../ui/feature';
import '../../../ui/kit/icons-in-game';
import { arenas } from '../arenas';
import { offerFor } from './offer';
import './register';

const { see, gone, tap } = player;
const [local, cross] = arenas;
const last = <Asked>(questions: Asked[]): Asked => questions.at(-1)!;

beforeEach(async () => {
  const sets = ['Set 1', 'Set 2', 'Set 3'];
  setTable(
    DataFileName.SkillOrderData,
    sets.map((skillOrderTxt, id) => ({ id, vocation: 0, typeValue: SkillOrderType.Custom, skillOrderTxt })),
  );
  await loadScene('main');
  await server.open();
});

test.each([
  [local, 0, 1, { can: 'see' }],
  [local, 1, 0, { hint: 'Character registered for Cross-Server Arena' }],
  [cross, 0, 0, { hint: 'Character registered for Local Arena' }],
  [local, -1, 1, { hint: 'Sign up limit reached' }],
  [cross, -1, 2, { can: 'signUp' }],
  [cross, -1, 3, { hint: 'Sign up limit reached' }],
] as const)('%j, signed up in %d, with %d of the account', (arena, where, count, offer) => {
  arena.state().baomingType = where;
  expect(offerFor(arena, count)).toEqual(offer);
});

test('who signs up has five seconds to think, and stands in the ring then', async () => {
  local.state().baomingType = -1;
  LayerManager.instance!.showDlg(DialogName.ArenaSignUpDlg, 0);
  last(askedFor(MsgId.C2S_632)).answer();
  await see('5 Seconds');
  expect(askedFor(MsgId.C2S_633)).toEqual([]);
  await gone('Second');
  await tap('button_signup');
  local.state().baomingType = 0;
  last(askedFor(MsgId.C2S_633)).answer();
  await see('Registration Successful');
  last(askedFor(MsgId.C2S_632)).answer({ arenaRankPlayer: [{ id: 'me', name: 's1.Ines', lv: 48, fan: -1 }] });
  for (const text of ['Ines', 'lv.48', 'Signed']) await see(text);
  expect(asked.map(({ id }) => id)).toContain(MsgId.C2S_631);
});

test('a skill set that is refused makes room for the one before', async () => {
  LayerManager.instance!.showDlg(DialogName.ArenaSignUpDlg, 1);
  const skillPrograms = { list: [{ intValue: 1, strValue: 'Duel' }] };
  last(askedFor(MsgId.C2S_962)).answer({ arenaRankPlayer: [{ id: 'me', name: 'Ines', fan: 1, skillPrograms }] });
  await see('Duel');
  await tap('btnPreSet1');
  await tap('btnPreSet_3');
  await see('Set 3');
  expect(last(askedFor(MsgId.C2S_973)).body).toMatchObject({ intValue: 2, strValue: 'me' });
  last(askedFor(MsgId.C2S_973)).refuse();
  await see('Duel');
});
