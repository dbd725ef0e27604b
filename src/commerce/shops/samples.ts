/*
 * Supplies sample parameters for two purchase dialogs: bare article ids for ShopBuyDlg, and a
 * complete pack with a `take` that does nothing for BuyPackDlg.
 */
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';

samples.add(DialogName.ShopBuyDlg, () => ['1_I0010001', '1_I0030050']);
samples.add(DialogName.BuyPackDlg, () => {
  const items = ['I0010001', 'I0020036', 'I0020040'].map((id) => [id, 5] as const);
  return [
    {
      pack: { name: "Traveller's Pack", items, money: 10004, price: '40', formerPrice: '80', bought: 2, limit: 5 },
      take() {},
    },
  ];
});
