/*
 * Shows the ways to open a tip: from item cells in the four corners, from plates with short, long
 * or narrow texts, and from a title with a text of its own. withTip hangs a TipsComp on a finished
 * component and returns that same component, so it can wrap an element right where it stands in
 * the layout. The cells take their items from the equipment table, and the bubble brings its own
 * tap handler, which shows a message.
 */
import { ConfigManager } from '../../src/core/tables/config-manager';
import { DataFileName } from '../../src/core/tables/data-file-name';
import { SvrTimeUtils } from '../../src/core/time/svr-time-utils';
import { HOUR } from '../../src/core/time/time-display';
import type { Component } from '../../src/engine/component';
import { make } from '../../src/engine/make';
import { CurrencyStrip } from '../../src/ui/currencies/currency-strip';
import { Box, Column, Row } from '../../src/ui/kit/box';
import { Label } from '../../src/ui/kit/label';
import { Heading } from '../../src/ui/kit/panel';
import { MsgManager } from '../../src/ui/messages/msg-manager';
import { QipaoDlg } from '../../src/ui/popups/qipao-dlg';
import { uiServices } from '../../src/ui/services';
import type { TipsData } from '../../src/ui/tips/base-tips';
import { TipsComp } from '../../src/ui/tips/tips-comp';
import { TitleTips } from '../../src/ui/tips/title-tips';
import type { Page } from '../page';

/**
 * Long enough to need several lines, and coloured, so the same text can be compared at full width,
 * at a maximum width of 260 and under a title.
 */
const longText =
  'The <color=#F1FF57>Spiral Horn</color> was carved from the gate of the old city. Whoever carries it hears the <color=#2EEF15>herd</color> run at night.';

/**
 * Opens on a tap unless told otherwise; 'press' is used for the tip that stays while the finger
 * does. The data can be a plain text, or an object with settings such as maxWidth.
 */
function withTip(part: Component, data: TipsData, touchType: TipsComp['touchType'] = 'tap'): Component {
  const tip = part.node.addComponent(TipsComp);
  tip.touchType = touchType;
  tip.setData(data);
  return part;
}

/**
 * A plain plate of fixed size, so that the plates look the same whatever text they carry.
 */
const Plate = ({ text }: { text: string }) => (
  <Row skin="row" justify="center" style={{ width: 204, height: 72 }}>
    <Label text={text} />
  </Row>
);

/**
 * The index picks a row of the equipment table, so the four cells show rows 4 to 7.
 */
function cell(name: string, index: number): Component {
  const cell = uiServices.createItemCell();
  // If the table isn't loaded, or is shorter than the index, init gets undefined instead of an
  // item.
  cell.init(ConfigManager.getAllData(DataFileName.Equip)?.[index]);
  cell.name = name;
  return cell;
}

function bubble(): Component {
  const bubble = new QipaoDlg();
  // The end is counted from the server time at the moment the page is built, so the countdown
  // starts at one hour each time the page is opened.
  const call = { about: 'First top-up: gifts', countdown: 'Second gift in {0}', until: SvrTimeUtils.svrCurTime + HOUR };
  bubble.init(call, () => MsgManager.showText('Come in'));
  return bubble;
}

/** Item cells in the corners, texts and currencies. A tap on each of them shows its tip. */
const Tips = () => (
  <Column grow={1} justify="space-between">
    <Row justify="space-between">
      {cell('upper left', 4)}
      <Label text="Touch anything" />
      {cell('upper right', 5)}
    </Row>
    <Column gap={24}>
      <Heading text="Your purse" />
      <CurrencyStrip />
      <Heading text="Texts" />
      <Box gap={16}>
        {withTip(<Plate text="Short" />, 'A short text')}
        {withTip(<Plate text="Long" />, longText)}
        {withTip(<Plate text="Narrow" />, { content: longText, maxWidth: 260 })}
      </Box>
      <Row gap={16}>
        {withTip(<Plate text="Hold" />, 'Stays while your finger does', 'press')}
        {bubble()}
      </Row>
      {make(TitleTips, { dataSource: { title: 'The Spiral Horn', content: longText } })}
    </Column>
    <Row justify="space-between">
      {cell('lower left', 6)}
      {cell('lower right', 7)}
    </Row>
  </Column>
);

export const page: Page = { title: 'Tips', place: 22, make: () => <Tips /> };
