import { LanguageConst } from '../../../core/texts/language-const';
import { DateUtils } from '../../../core/time/date-utils';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { TimeDisplay } from '../../../core/time/time-display';
import type { Node } from '../../../engine/node';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Box, Column, whole } from '../../../ui/kit/box';
import { EdgeButton } from '../../../ui/kit/edge-button';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { RedPointComp } from '../../../ui/red-dots/red-point-comp';
import { RedPointId } from '../../../ui/red-dots/red-point-id';
import { poolChoiceTable } from '../summon-tables';
import { poolIcons } from './pool-choice';
import { Summons } from './summons';

const open = (name: DialogName, params?: unknown) => () => void LayerManager.instance?.showDlg(name, params);

/** Buttons round what can be won: whose runes these are and for how long, the chances, and where they lie. */
export class Corners extends Box {
  onChoose = () => {};

  constructor(node?: Node) {
    super(node);
    this.style = whole;
  }

  show(vocation: number): void {
    const { resetTime, prizeId, endTime } = Summons.getInstance().info;
    const left = Math.max(0, resetTime - SvrTimeUtils.svrCurTime);
    const event = { jcVocationType: vocation, endTime, prizeId };
    this.refill([
      <Column gap={10} style={{ position: 'absolute', left: 12, top: 18 }}>
        <EdgeButton
          icon={poolIcons[vocation] ?? 'runes'}
          text={vocation ? (poolChoiceTable.get(vocation)?.name ?? '') : 'All'}
          onTap={() => this.onChoose()}
        />
        {prizeId && dialogs.get(DialogName.FuWenFuliDlg) && (
          <EdgeButton icon="gifts" text="Welfare" onTap={open(DialogName.FuWenFuliDlg, event)} />
        )}
      </Column>,
      <Column gap={10} style={{ position: 'absolute', right: 12, top: 18 }}>
        <EdgeButton
          icon="time"
          text={DateUtils.formatLeftTime(left, TimeDisplay.DISPLAY_SPECIAL_1)}
          onTap={() => MsgManager.showText(LanguageConst.fuwenChooseTxt1)}
        />
        {dialogs.get(DialogName.FuwenGiftPackDlg) && (
          <EdgeButton icon="gifts" text="Gift Packs" onTap={open(DialogName.FuwenGiftPackDlg)} />
        )}
      </Column>,
      <Box name="button_chance" style={{ position: 'absolute', left: 12, bottom: 14 }}>
        <EdgeButton icon="info" text="Chances" onTap={open(DialogName.FuwenChanceDlg)} />
      </Box>,
      <Box name="button_package" style={{ position: 'absolute', right: 12, bottom: 14 }}>
        <EdgeButton icon="bag" text="Runes" onTap={open(DialogName.FuwenPackageDlg)}>
          <RedPointComp redPointIdList={[RedPointId.fuwen_canqiyong]} />
        </EdgeButton>
      </Box>,
    ]);
  }
}
