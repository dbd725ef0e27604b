/*
 * Fills the offers manager with made-up state, so that the two gift dialogs have something to
 * show.
 */
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { HOUR } from '../../core/time/time-display';
import { pretendState } from '../../net/pretend';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { LimitTimeGiftManager, NewbieGift } from './limit-time-gift-manager';
import { OfferType, timedBundleTable, timedPackTable } from './tables';

/**
 * Computed at the call, so a sample with `inHours(2)` has two hours left whenever it is opened.
 */
const inHours = (hours: number) => SvrTimeUtils.svrCurTime + hours * HOUR;

samples.add(DialogName.LimitTimeGiftDlg, () => {
  const [pack] = timedPackTable.all();
  const [bundle] = timedBundleTable.all();
  // With an empty table the row is undefined, so the offer gets an undefined id instead of an
  // error.
  const offers = [
    { id: pack?.id, type: OfferType.pack, endTime: inHours(2), bought: [] },
    { id: bundle?.id, type: OfferType.bundle, endTime: inHours(20), bought: [] },
  ];
  pretendState(LimitTimeGiftManager.getInstance(), { offers } as object);
  return [undefined];
});
samples.add(DialogName.LimitGiftDlg, () => {
  // The end time is text here, unlike the numeric `endTime` of the offers above.
  const votLimitGiftInfo = { intValue: NewbieGift.timed, strValue: `${inHours(40)}` };
  pretendState(LimitTimeGiftManager.getInstance(), { votLimitGiftInfo } as object);
  return [undefined];
});
