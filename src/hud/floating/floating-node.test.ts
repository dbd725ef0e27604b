import { beforeEach, expect, test } from 'vitest';
import '../../core/feature';
import '../../ui/feature';
import { FloatingBtnType, ShortcutBtnType } from '../../core/constants/const';
import { stage } from '../../engine/game';
import { loadScene } from '../../engine/scenes';
import { player } from '../../engine/testing/player';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { FloatingNode } from './floating-node';

const { Fuben, Chat } = FloatingBtnType;
const { Mail } = ShortcutBtnType;

beforeEach(() => loadScene('main'));

test('floating buttons can be tapped, changed and removed', async () => {
  const layers = LayerManager.instance!;
  const tapped: string[] = [];
  layers.addFloatingBtn(Fuben, () => tapped.push('room'), false, '1 / 5');
  const holder = new FloatingNode();
  holder.style = { position: 'absolute', left: 20, top: 400 };
  stage.addChild(holder.node);
  layers.addFloatingBtn(Chat, () => tapped.push('chat'), false, '', true);
  for (const count of [2, 3])
    layers.addTipsByShortcutBtn(Mail, () => tapped.push('mail'), '', count, false, `${count}`);
  await player.see('5');
  layers.updateFloatingBtn({ type: Fuben, rich: '2 / 5' });
  await player.see('2 / 5');
  for (const name of [`button${Fuben}`, `notice${Mail}`]) await player.tap(name);
  expect(tapped).toEqual(['room', 'mail']);
  await player.gone('2 / 5');
  await player.gone(`button${Chat}`);
  holder.destroy();
});
