import { CmdUtils } from '../../core/cmd-utils';
import { GlobalData } from '../../core/record/global-data';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import type { Button } from '../../ui/kit/button';
import { MsgManager } from '../../ui/messages/msg-manager';
import { runUnlessAfk } from '../../ui/messages/run-unless-afk';
import { PopManager } from '../../ui/popups/pop-manager';
import { MapManager } from '../../world/maps/map-manager';
import { BossManager, type RareBoss } from './boss-manager';
import { wakePriceTable } from './tables';

/** Price for waking the boss once more; `undefined`: not possible any more today. */
export const nextWakePrice = ({ id, refreshTimes }: RareBoss): number | undefined =>
  wakePriceTable.get(id)?.cost[1]?.[refreshTimes];

export function showDrops({ monsterConfig: { rewards } }: RareBoss): void {
  if (rewards?.length) PopManager.showMonsterDropPanel(rewards);
  else MsgManager.showText('No Reward Preview');
}

const runIfStrongEnough = ({ monsterConfig: { lv } }: RareBoss, go: () => void): void =>
  runUnlessAfk(() => {
    if (GlobalData.playerData.level < lv) MsgManager.showText(LanguageConst.xiYouBossLvHint);
    else go();
  });

export const walkToBoss = (boss: RareBoss, leave: () => void): void =>
  runIfStrongEnough(boss, () => {
    CmdUtils.doCmdOption(['monster', boss.monsterConfig.id]);
    leave();
  });

export const teleportToBoss = (boss: RareBoss, leave: () => void): void =>
  runIfStrongEnough(boss, () => {
    MapManager.getInstance().sendMapFly('', boss.monsterConfig.id);
    leave();
  });

export const wakeBoss = (boss: RareBoss, button: Button): void =>
  runUnlessAfk(() => {
    const price = nextWakePrice(boss);
    if (price === undefined) {
      MsgManager.showText(LanguageConst.xiyouBossNoHaveUpdateTime);
      return;
    }
    const pay = () => {
      if (GlobalData.playerData.bindGold < price) MsgManager.showText(LanguageConst.vocation_talent_tips_2);
      // Requests the whole list, as only that contains the price for the next time.
      else sendRequest(button, MsgId.C2S_215, { str: boss.id }, () => BossManager.getInstance().requestAll());
    };
    PopManager.showPop(StringUtils.formatStr(LanguageConst.xiyouBossUpdateTime_tips, price), pay, null, {
      currency: 1,
      purse: 'bGold',
    });
  });
