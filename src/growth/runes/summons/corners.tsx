/*
 * Lays buttons over the four corners of the pool view and opens the matching dialogs. The owner
 * passes the summon info to `show` on each draw; the buttons are rebuilt only if the pool, its
 * times or its prize have changed, while the dot on the bag is updated each time. A tap on the
 * class button goes back to the owner through `onChoose`.
 */
import { LanguageConst } from '../../../core/texts/language-const';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { TimeDisplay } from '../../../core/time/time-display';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Box, Column, fillParent } from '../../../ui/kit/box';
import { EdgeButton } from '../../../ui/kit/edge-button';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { RedPointComp } from '../../../ui/red-dots/red-point-comp';
import { RedPointId } from '../../../ui/red-dots/red-point-id';
import { TimerComp } from '../../../ui/widgets/timer-comp';
import { isRuneUseful, runesInBag } from '../runes';
import { runePoolChoiceTable } from '../summon-tables';
import { poolIcons } from './pool-choice';
import type { Summons } from './summons';

/**
 * Returns the tap handler instead of opening the dialog at once. The layer manager is looked up at
 * the time of the tap, and without one the tap does nothing.
 */
const openOnTap = (name: DialogName, params?: unknown) => () => void LayerManager.instance?.showDlg(name, params);

/**
 * Buttons around the runes of the pool: its class and remaining time, the probabilities, and the player's bag of runes.
 */
export class Corners extends Box {
  /**
   * The owner replaces this. The class button calls it through an arrow function, so a handler
   * that is set after the buttons were built works too.
   */
  onChoose = () => {};
  private shown = '';
  private bagDot?: RedPointComp;

  constructor(node?: Node) {
    super(node);
    this.style = fillParent;
  }

  show(info: Summons['info']): void {
    const { vocation, resetTime, prizeId, endTime } = info;
    // Key of what the buttons show. Even without values it contains three commas, so it differs
    // from the initial empty string and the first call builds the buttons, including `bagDot`.
    const news = [vocation, resetTime, prizeId, endTime].join();
    if (news !== this.shown) this.rebuildButtons(info);
    this.shown = news;
    // Active runes aren't in that bag: the player enables them on the skill page.
    this.bagDot?.forcedShow(runesInBag().some(isRuneUseful));
  }

  private rebuildButtons({ vocation, resetTime, prizeId, endTime }: Summons['info']): void {
    // The new bag button needs a dot of its own, and `show` must reach that one, so the field is
    // set again with each rebuild.
    this.bagDot = make(RedPointComp, {});
    const time = make(TimerComp, { look: 'bar', ground: 'map', align: 'center' });
    time.init(undefined, '', TimeDisplay.DISPLAY_SPECIAL_1);
    // The remaining time is worked out only here. Between rebuilds the timer counts on by itself,
    // so a redraw with the same info doesn't restart it.
    time.startTimer(resetTime - SvrTimeUtils.svrCurTime);
    const event = { jcVocationType: vocation, endTime, prizeId };
    // The button for gift packs appears only if its dialog is registered; the one for welfare also
    // needs a prize id other than 0. Class 0 is the pool of all classes and has a fixed text, as
    // the others take their names from the table.
    this.replaceChildren([
      <Column gap={10} style={{ position: 'absolute', left: 12, top: 18 }}>
        <EdgeButton
          icon={poolIcons[vocation] ?? 'runes'}
          text={vocation ? (runePoolChoiceTable.get(vocation)?.name ?? '') : 'All'}
          onTap={() => this.onChoose()}
        />
        {prizeId && dialogs.get(DialogName.FuWenFuliDlg) && (
          <EdgeButton icon="gifts" text="Welfare" onTap={openOnTap(DialogName.FuWenFuliDlg, event)}>
            {make(RedPointComp, { redPointIdList: [RedPointId.fuwen_fulired] })}
          </EdgeButton>
        )}
      </Column>,
      <Column gap={10} style={{ position: 'absolute', right: 12, top: 18 }}>
        <EdgeButton
          icon="time"
          text="Resets in"
          below={time}
          onTap={() => MsgManager.showText(LanguageConst.fuwenChooseTxt1)}
        />
        {dialogs.get(DialogName.FuwenGiftPackDlg) && (
          <EdgeButton icon="gifts" text="Gift Packs" onTap={openOnTap(DialogName.FuwenGiftPackDlg)} />
        )}
      </Column>,
      <Box name="button_chance" style={{ position: 'absolute', left: 12, bottom: 14 }}>
        <EdgeButton icon="info" text="Chances" onTap={openOnTap(DialogName.FuwenChanceDlg)} />
      </Box>,
      <Box name="button_package" style={{ position: 'absolute', right: 12, bottom: 14 }}>
        <EdgeButton icon="bag" text="Runes" onTap={openOnTap(DialogName.FuwenPackageDlg)}>
          {this.bagDot}
        </EdgeButton>
      </Box>,
    ]);
  }
}
