import { expect, test, vi } from 'vitest';
import '../../core/feature';
import '../kit/icons-in-game';
import { Podium } from './podium';
import { UserModelComp } from './user-model-comp';

test("a figure that has loaded after its step was emptied isn't shown", () => {
  const show = vi.spyOn(UserModelComp.prototype, 'showPlayer').mockReturnValue();
  const podium = new Podium();
  const ines = { name: 'Ines', look: { playerMsg: { race: 1 } } };
  podium.winners = [ines];
  const figure = show.mock.contexts[0] as UserModelComp;
  const arrive = show.mock.calls[0]![1]!;
  podium.winners = [];
  arrive();
  expect(figure.visible).toBe(false);
  podium.winners = [ines];
  arrive();
  expect(figure.visible).toBe(true);
});
