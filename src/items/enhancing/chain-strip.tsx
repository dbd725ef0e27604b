/*
 * Shows the goal level of the enhancement chain, and a bar with the number of slots that have
 * reached it. The constructor only arranges the parts; refresh reads the goal and the count anew
 * and fills in the texts and the bar. No level is stored here, so refresh has to be called again
 * after levels change.
 */
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { ProgressBar } from '../../ui/kit/bar';
import { Column, Row } from '../../ui/kit/box';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { RichText } from '../../ui/kit/rich-text';
import { textColor } from '../../ui/kit/theme';
import { RedPointComp } from '../../ui/red-dots/red-point-comp';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { WORN_SLOT_COUNT } from '../model/containers';
import { checkStrengthSuitRed, findNumByData, findSuitNum } from './slot-levels';

const { autoQiangHua_txt1, autoQiangHua_txt2 } = LanguageConst;

/** Strip of the enhancement page that shows how many slots have reached the next goal of the enhancement chain. */
export class ChainStrip extends Row {
  private readonly allQianghuaCom = make(RichText, { look: 'heavy' });
  private readonly allQianghuaNum = make(RichText, { look: 'bar', ground: 'map' });
  /**
   * Has to stay below `allQianghuaNum`: fields are initialised in order, and the bar takes that
   * label as its child.
   */
  private readonly bar = make(ProgressBar, {
    kind: 'progress',
    skin: 'bar',
    style: { height: 28 },
    children: this.allQianghuaNum,
  });

  constructor(node?: Node) {
    super(node);
    this.gap = 12;
    this.style = { height: 64, flexGrow: 1, flexBasis: 0 };
    const dot = make(RedPointComp, { redPointIdList: [RedPointId.strengthenLink] });
    this.append([
      <Icon icon="link" size={48}>
        {dot}
      </Icon>,
      <Column gap={6} grow={1}>
        {[this.allQianghuaCom, this.bar]}
      </Column>,
      <SkinPicture skin="more" tint={textColor.vellum.muted} />,
    ]);
  }

  refresh(): void {
    const goal = findNumByData();
    const count = findSuitNum(goal);
    this.allQianghuaCom.text = StringUtils.formatStr(autoQiangHua_txt1, goal);
    // A tier that is ready to be taken replaces the count with a call to act, while the bar still
    // shows the share.
    this.allQianghuaNum.text = checkStrengthSuitRed()
      ? 'Ascend'
      : StringUtils.formatStr(autoQiangHua_txt2, count, WORN_SLOT_COUNT);
    // Runs from 0, when no slot has reached the goal, to 1, when all worn slots have.
    this.bar.part = count / WORN_SLOT_COUNT;
  }
}
