/*
 * Tests arranging skills in slots, changing sets and renaming them, with real dialogs but no
 * server. Requests collect in `sent` together with their callbacks, so a test decides when and how
 * each is answered, and `toast` catches the hints to the player. The setup before each test gives
 * the same start: level 11, skill 10001 in slot 3, and set 0 in use out of two own sets. Both logs
 * are shared by the whole module and are therefore emptied each time.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import '../../ui/feature';
import '../feature';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { Main } from '../../core/start/main';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { make } from '../../engine/make';
import { loadScene } from '../../engine/scenes';
import { player } from '../../engine/testing/player';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { NetClient } from '../../net/net-client';
import { unboundSender } from '../../net/send-request';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import { DragBase } from '../../ui/widgets/drag-base';
import type { LearnedSkill } from '../skills/learned-skill';
import { SkillManager } from '../skills/skill-manager';
import { SkillNews } from './skill-news';
import { SkillSetCell } from './skill-set-cell';
import { renameSkillSet, switchToSet, useRecommendedSet } from './skill-sets';

const WARRIOR = 1;
/**
 * All three are in the skill table, but the setup teaches only the first two.
 */
const ids = [10001, 10002, 10003];
const skill = { colour: 'Attack', expend: [], skillImg: '', skillPosition: '', vocation: ['1'] };
const taught = { lv: 1, exp: 0, type: 0, releaseNum: 1, cdLeft: 0 };
const own = { vocation: 0, typeValue: 2, skillOrderTxt: '', skillGift: 0, skillIds: [] };

type Answer = (body: object | undefined, code: number) => void;
const sent: { body: object; answer: Answer }[] = [];
// Nothing is answered until a test calls the stored `answer`. The tests pass code 0 for success
// and 1 for a refusal.
vi.spyOn(NetClient, 'sendMsgCallBack').mockImplementation(((_id: number, body: object, answer: Answer) => {
  sent.push({ body, answer });
}) as never);
const toast = vi.spyOn(MsgManager, 'showText').mockReturnValue(undefined as never);

beforeEach(async () => {
  GlobalData.destroy();
  await loadScene('main');
  // Each skill gets a row for level 0 and one for level 1, so 10001 has the keys 10001000 and
  // 10001001. The sets look their skills up at level 0.
  setTable(
    DataFileName.SkillData,
    ids.flatMap((id) => [0, 1].map((lv) => ({ realId: `${id}00${lv}`, id, lv, name: `skill ${id}`, ...skill }))),
  );
  // The own sets need levels 1 and 12, so at level 11 the second one is locked. In the last row,
  // the fields after `...own` override it and make the row a recommended set.
  setTable(DataFileName.SkillOrderData, [
    { id: 1, unclock: 1, ...own },
    { id: 2, unclock: 12, ...own },
    { id: 11, unclock: 1, ...own, vocation: WARRIOR, typeValue: 1, skillOrderTxt: 'One by One', skillIds: ids },
  ]);
  GlobalData.playerData.vocation = WARRIOR;
  GlobalData.playerData.netData.setValue(NET_ATT.net_lv, 11);
  SkillManager.getInstance().setSkills(ids.slice(0, 2).map((id) => ({ ...taught, id: `${id}` })));
  messages.deliver(MsgId.S2C_188, { list: [{ index: 3, skillId: '10001' }] });
  const plans = [0, 1].map((index) => ({ index, name: `Set ${index + 1}`, skillQuicks: [], talentIdx: 0 }));
  messages.deliver(MsgId.S2C_196, { index: 0, plans });
  // Cleared at the end, so that requests and hints caused by the setup itself don't count in a
  // test.
  sent.length = 0;
  toast.mockClear();
});

const known = (id: number) => SkillManager.getSkill(id)!;
/**
 * Plays the part of an entry in the skill list: it isn't a `SkillSetCell`, so a drop from it can
 * only take the path through `equip`.
 */
const bookOf = (dataSource: LearnedSkill) => make(DragBase<LearnedSkill>, { dataSource });

/** Slots 3 to 5 of the skill window. */
function openSlots(): Map<number, SkillSetCell> {
  const cells = [3, 4, 5].map((index) => {
    const cell = new SkillSetCell();
    Main.instance!.layers.CenterLayer.children = cell;
    // A slot missing from the record leads to `Number(undefined)`, which is NaN and matches no
    // skill, so slots 4 and 5 start empty.
    cell.init(SkillManager.getSkill(Number(GlobalData.playerData.skillQuickMap.get(index)?.skillId)), index);
    return [index, cell] as const;
  });
  return new Map(cells);
}

type Slots = Map<number, SkillSetCell>;

test.each([
  {
    what: 'a skill dragged from the list leaves its old slot',
    // Slot 3 has to be emptied and slot 5 filled in a single request, with the emptied slot first.
    act: (slots: Slots) => slots.get(5)!.onItemDrop(bookOf(known(10001))),
    left: [undefined, undefined, 10001],
    asks: [
      {
        list: [
          { index: 3, skillId: '' },
          { index: 5, skillId: '10001' },
        ],
      },
    ],
  },
  {
    what: 'two slots are swapped',
    act: (slots: Slots) => slots.get(4)!.onItemDrop(slots.get(3)!),
    left: [undefined, 10001, undefined],
    asks: [
      {
        list: [
          { index: 3, skillId: '' },
          { index: 4, skillId: '10001' },
        ],
      },
    ],
  },
  {
    what: 'a skill dragged off the bar is removed',
    // One change alone is sent as a plain entry, without a list around it.
    act: (slots: Slots) => slots.get(3)!.onItemDelete(),
    left: [undefined, undefined, undefined],
    asks: [{ index: 3, skillId: '' }],
  },
  {
    what: 'a skill that isn’t learned can’t be dragged',
    // Level 0 is what makes `canEquipSkill` refuse this copy of a learned skill.
    act: (slots: Slots) => slots.get(3)!.onItemDrop(bookOf({ ...known(10002), id: 10003, lv: 0 })),
    left: [10001, undefined, undefined],
    asks: [],
  },
])('a skill is arranged: $what', ({ act, left, asks }) => {
  const slots = openSlots();
  act(slots);
  expect([...slots.values()].map(({ dataSource }) => dataSource?.id)).toEqual(left);
  expect(sent.map(({ body }) => body)).toEqual(asks);
  // A refused drag must show exactly one hint, and a drag that sends a request must show none.
  expect(toast).toHaveBeenCalledTimes(asks.length ? 0 : 1);
});

test('the answer brings the skills of the set; only another set can be empty', async () => {
  const slots = () => [...GlobalData.playerData.skillQuickMap.values()].map(({ index, skillId }) => [index, skillId]);
  // Builds a message that names the set in use and gives its skills the slots from 0 on: `tell(0,
  // '10002')` puts 10002 into slot 0 of set 0.
  const tell = (index: number, ...skills: string[]) => {
    const skillQuicks = skills.map((skillId, slot) => ({ index: slot, skillId }));
    return { index, plans: [{ index, name: '', skillQuicks, talentIdx: 0 }] };
  };
  // At login the character's record brings the skills. The server may leave them out of the set in use.
  for (const told of [tell(1), tell(0, '10002')]) messages.deliver(MsgId.S2C_196, told);
  // These messages answer no request, so the bar keeps its skill in slot 3.
  expect(slots()).toEqual([[3, '10001']]);
  const answer = (body: object) => {
    sent.at(-1)!.answer(body, 0);
    return slots();
  };
  switchToSet(unboundSender, 1);
  // The bar is replaced as a whole: slot 3 is gone, though the answer doesn't mention it.
  expect(answer(tell(1, '10002'))).toEqual([[0, '10002']]);
  useRecommendedSet(unboundSender, 11);
  await player.tap('btnOk');
  // An answer without skills leaves the bar alone after a recommended set, but empties it after a
  // switch to an own set, as the last step shows.
  expect(answer(tell(1))).toEqual([[0, '10002']]);
  switchToSet(unboundSender, 0);
  expect(answer(tell(0))).toEqual([]);
});

test('a locked set only says so; a recommended one replaces the set in use', async () => {
  LayerManager.showDlgById('SkillPreSetDlg');
  await player.see('One by One');
  await player.tap('btnUse');
  // The recommended set would replace one that the player has arranged.
  await player.tap('btnOk');
  expect(sent.map(({ body }) => body)).toEqual([{ it1: 0, it2: 11 }]);
  // Must exist before the answer arrives, because it opens the animation dialog on the event that
  // the answer triggers.
  SkillNews.getInstance();
  // With no plans in the answer the slots stay as they are, yet the event is still emitted.
  sent[0]!.answer({ index: 0, plans: [] }, 0);
  await player.see('Changing skills');
  await player.gone('Changing skills');
  await player.tap('My Set');
  await player.see('Unlock Lv 12');
  await player.tap('btnSwitch');
  // The tap on the locked set adds no request to the one from before, only a hint.
  expect([sent.length, toast.mock.calls[0]![0]]).toEqual([1, 'This build is locked']);
});

test('a refused name is replaced by the old one; an empty name is never sent', () => {
  const changed = vi.fn();
  EventCenter.instance.on(EventType.PRESET_NAME_CHANGED, changed);
  const nameOf = () => SkillManager.getInstance().skillPresetPlan.get(0)!.name;
  renameSkillSet(0, ' ');
  renameSkillSet(0, 'Hunt');
  expect(sent.map(({ body }) => body)).toEqual([{ intValue: 0, strValue: 'Hunt' }]);
  sent[0]!.answer(undefined, 1);
  // The blank name causes one event at once and the refusal a second one; the old name is still in
  // place.
  expect([nameOf(), changed.mock.calls.length]).toEqual(['Set 1', 2]);
  // Answers the same request once more, now with success; the name is taken over from `strValue`.
  sent[0]!.answer({ intValue: 0, strValue: 'Hunt' }, 0);
  expect(nameOf()).toBe('Hunt');
});
