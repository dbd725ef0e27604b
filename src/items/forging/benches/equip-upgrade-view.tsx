import { GlobalData } from '../../../core/record/global-data';
import { NET_ATT } from '../../../core/record/net-att';
import { ConfigManager } from '../../../core/tables/config-manager';
import type { Child } from '../../../engine/component';
import { make } from '../../../engine/make';
import { Image } from '../../../engine/pictures/image';
import { MsgId } from '../../../net/message-proto';
import { ProgressBar } from '../../../ui/kit/bar';
import { Column, Row } from '../../../ui/kit/box';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { itemPicture } from '../../model/item-rows';
import type { OwnPiece } from '../../model/piece';
import { rankUp, tierName } from '../operations/rank-up';
import { temperLevelText } from '../operations/temper';
import { SOUL_ESSENCE } from '../prices';
import { GrowthBench } from './growth-bench';

/** Progress of the Soul Essence. Monsters fill it once they no longer give XP. */
class SoulEssence extends Row {
  private readonly bar = make(ProgressBar, { kind: 'progress', text: '' });

  constructor(notes: readonly string[]) {
    super();
    this.gap = 14;
    this.append([
      <Image src={itemPicture(SOUL_ESSENCE)} style={{ width: 64, height: 64 }} />,
      <Column gap={8} grow={1}>
        {this.bar}
        {notes.map((text) => (
          <Label look="small" color={textColor.vellum.muted} text={text} wrap />
        ))}
      </Column>,
    ]);
  }

  refresh(): void {
    const part =
      GlobalData.playerData.getNetNumber(NET_ATT.net_spiritExp) / ConfigManager.getConstantIntVal('spiritMaxExp');
    this.bar.part = part;
    this.bar.text = `Soul Essence ${Math.floor(part * 100)}%`;
  }
}

/** Forge page that raises the rank of adventure gear, or tempers it. */
export class EquipUpgradeView extends GrowthBench {
  private readonly essence = this.operation === rankUp ? new SoulEssence(rankUp.notes) : undefined;

  protected override extraContent(): Child {
    return this.essence ?? super.extraContent();
  }

  protected override draw(piece: OwnPiece | undefined): void {
    this.essence?.refresh();
    super.draw(piece);
  }

  protected requestStep({ item: { uuid: strValue, currIndexX: intValue } }: OwnPiece): void {
    const show = () => this.table.highlightGains();
    if (this.operation === rankUp)
      this.runOperation(this.foot.button, MsgId.C2S_63, { strValue, intValue }, ({ jieji }) => tierName(jieji), show);
    else
      this.runOperation(
        this.foot.button,
        MsgId.C2S_64,
        { strValue, intValue },
        ({ jieji }) => temperLevelText(jieji),
        show,
      );
  }
}
