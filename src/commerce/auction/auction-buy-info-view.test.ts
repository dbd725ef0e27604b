import { create } from '@bufbuild/protobuf';
import { expect, test } from 'vitest';
import { PMUnionSchema } from '../../../proto/generated/index';
import '../../core/feature';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { stage } from '../../engine/game';
import { gameInspector } from '../../engine/inspector';
import { runSeconds } from '../../engine/testing/finger';
import { player } from '../../engine/testing/player';
import '../../items/widgets/register';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { AuctionBuyInfoView } from './auction-buy-info-view';
import { AuctionManager } from './auction-manager';

test('the page stays after a purchase, and a new search begins on the first page', async () => {
  const manager = AuctionManager.getInstance();
  const view = new AuctionBuyInfoView();
  view.style = { width: 700, height: 1000 };
  stage.addChild(view.node);
  const hear = (count: number) => {
    manager.buyInfoList = Array.from({ length: count }, (_, i) => create(PMUnionSchema, { name: `Ware ${i}` }));
    EventCenter.instance.emit(EventType.AUCTION_BUY_INFO_LIST);
    runSeconds(0.2);
    return gameInspector.texts().find((text) => /^\d+\/\d+$/.test(text));
  };
  expect(hear(60)?.[0]).toBe('1');
  await player.tap('btnNext');
  expect(hear(59)?.[0]).toBe('2');
  expect(hear(3)).toBe('1/1');
  hear(60);
  await player.tap('btnNext');
  manager.filterSearch.name = 'Hat';
  expect(hear(60)?.[0]).toBe('1');
});
