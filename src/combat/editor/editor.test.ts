/*
 * Tests both editor pages through their nodes, as a user would: fields are filled and buttons
 * pressed by their visible text. The checks then read the shared tables, the base attack and the
 * attributes of the player's entity. Both tests end by checking that no message was sent to the
 * server.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { BUFFTAG } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage } from '../../engine/game';
import { Toggle } from '../../engine/touch/toggle';
import { NetClient } from '../../net/net-client';
import type { BaseView } from '../../ui/dialogs/base-view';
import { Button } from '../../ui/kit/button';
import { Input } from '../../ui/kit/form';
import { enterWorld, setMaps } from '../../world/player/testing';
import { buffTable } from '../../world/things/tables';
import type { Thing } from '../../world/things/thing';
import { SkillControl } from '../casting/skill-control';
import { SkillManager } from '../skills/skill-manager';
import { skillTable } from '../skills/skill-table';
import { BuffEditView } from './buff-edit-view';
import { SkillEditView } from './skill-edit-view';

/**
 * Replaced for the whole file, so nothing goes out and calls can be counted.
 */
const sendMsg = vi.spyOn(NetClient, 'sendMsg').mockReturnValue();
let own: Thing;

beforeEach(async () => {
  setMaps('m1');
  ({ player: own } = await enterWorld());
  // Comes after entering the world, so that messages sent on the way in don't count.
  sendMsg.mockClear();
});

/**
 * The refresh selects the first row, so the tests needn't choose an entry.
 */
function open(view: BaseView): void {
  stage.addChild(view.node);
  view.refresh();
}

/**
 * Searches depth first for the exact text, so "Replace" doesn't find "Replace basic attack".
 * Throws if there is no such button.
 */
const press = (text: string) => {
  const find = (node = stage): Button | undefined =>
    node.getComponent(Button)?.text === text ? node.getComponent(Button)! : node.nodes.map(find).find(Boolean);
  find()!.press.onTap!();
};
const write = (field: string, text: string) => {
  stage.find(field)!.getComponent(Input)!.text = text;
};

test('a changed skill changes at all its levels, and can become the base attack', () => {
  const columns = {
    vocation: ['1'],
    mainAttrScopePars: [],
    effectType: [],
    effectOrder: [],
    bulletEffect: [],
    areaEffect: [],
    hitEffect: [['old', '0', '9', '2', '0'], ['b'], ['c'], ['d']],
  };
  // Both levels share the same arrays. An editor that changed the lists in place would shorten
  // them twice and lose 'd' in the second pass.
  setTable(
    DataFileName.SkillData,
    [1, 2].map((lv) => ({ realId: `1000100${lv}`, id: 10001, lv, name: 'Strike', skillType: 1, ...columns })),
  );
  // The skill has to be learned, or else the page refuses it as base attack.
  SkillManager.getInstance().setSkills([{ id: '10001', lv: 2, exp: 0, type: 0, releaseNum: 1, cdLeft: 0 }]);
  open(new SkillEditView());
  write('Attack animation', 'bow,bow2');
  write('Hit effect 1', 'burst_fire');
  write('Hit effect 2', '');
  press('Confirm');
  for (const { action, hitEffect } of skillTable.all()) {
    expect(action).toEqual(['bow', 'bow2']);
    // The new id keeps the other values of 'old', the emptied field removes 'b', and 'd' stays
    // although it has no field.
    expect(hitEffect).toEqual([['burst_fire', '0', '9', '2', '0'], ['c'], ['d']]);
  }
  press('Replace basic attack');
  expect(SkillControl.BaseAtkId).toBe(10001);
  write('Weapon ID', 'sword');
  press('Replace');
  expect(own.getData().getValue(NET_ATT.net_weapon)).toEqual({ zhu: 'sword', fu: '' });
  expect(sendMsg).not.toHaveBeenCalled();
});

test('a changed buff takes effect at once', () => {
  const lists = {
    pars_0: [],
    buffEffect: [],
    hitEffect: [],
    removeEffect: [],
    buffAct: [],
    removeAct: [],
    addedMagic: [],
  };
  setTable(DataFileName.BuffData, [
    { id: 'root', name: 'Rooted', pars: [1, 0, 0, 0, 0, 0, 0, 0, 0], lastTime: 5000, ...lists },
  ]);
  // The page addresses its buff to `GlobalData.selfId`, while the checks read `own`; both have to
  // mean the same entity.
  GlobalData.playerData.id = own.id;
  open(new BuffEditView());
  press('Add');
  const forbidden = () =>
    [NET_ATT.net_disable_move, NET_ATT.net_disable_attack].map((key) => own.getData().getNumber(key));
  expect(forbidden()).toEqual([1, 0]);
  // Swaps the two flags: movement is allowed again and attacking is disabled.
  for (const name of ['move', 'attack']) {
    const box = stage.find(name)!.getComponent(Toggle)!;
    box.on = !box.on;
  }
  press('Apply');
  // The 0 shows that the old flag was lifted, not just that the new one was added.
  expect(forbidden()).toEqual([0, 1]);
  expect(buffTable.get('root')!.pars[BUFFTAG.ATTACK]).toBe(1);
  press('Delete');
  expect(forbidden()).toEqual([0, 0]);
  expect(sendMsg).not.toHaveBeenCalled();
});
