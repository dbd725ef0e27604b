import { monsterPortraitUrl } from '../../core/content/monster-head';
import { GlobalData } from '../../core/record/global-data';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { make } from '../../engine/make';
import { Label } from '../../ui/kit/label';
import { Portrait } from '../../ui/kit/portrait';
import { textColor } from '../../ui/kit/theme';
import { ListItem } from '../../ui/widgets/list-item';
import { TimerComp } from '../../ui/widgets/timer-comp';
import { zoneTable } from '../../world/maps/map-tables';
import { isBossAwake, type RareBoss } from './boss-manager';

const { good, bad, muted } = textColor.vellum;

/**
 * Row with the data of a rare boss that all lists show: name, map, recommended level, and whether the boss is awake.
 */
export abstract class BossLine extends ListItem<RareBoss> {
  /** Label before the recommended level. */
  protected readonly levelWord: string = 'Lv';
  protected readonly head = make(Portrait, { name: 'img_head', size: 88 });
  protected readonly txtLeader = make(Label, { name: 'txtLeader', look: 'heading', fit: true });
  protected readonly mapName = make(Label, { name: 'mapName', look: 'caption', color: muted, fit: true });
  protected readonly txtLevel = make(Label, { name: 'txt_lv', look: 'caption' });
  protected readonly txtCdt = make(TimerComp, { name: 'txtCdt', look: 'heavy' });

  protected showBoss(boss: RareBoss): void {
    const { monsterConfig, config, time } = boss;
    const awake = isBossAwake(boss);
    const { head, txtLevel, txtCdt } = this;
    head.color = awake ? 'Violet' : 'Ink';
    head.src = monsterPortraitUrl(monsterConfig.monsteHead);
    head.node.alpha = awake ? 1 : 0.55;
    this.txtLeader.text = monsterConfig.name;
    this.mapName.text = zoneTable.get(config.mapId)?.name ?? '';
    txtLevel.text = `${this.levelWord} ${config.openLv}`;
    txtLevel.color = GlobalData.playerData.level >= config.openLv ? good : bad;
    txtCdt.color = awake ? good : bad;
    txtCdt.init('{0}', 'Refreshed', undefined, () => this.updateByDataSource());
    txtCdt.startTimer(awake ? 0 : time - SvrTimeUtils.svrCurTime);
  }
}
