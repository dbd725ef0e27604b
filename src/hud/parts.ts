import { GlobalData } from '../core/record/global-data';
import { DialogName } from '../ui/dialogs/dialog-name';
import { dialogs } from '../ui/dialogs/dialogs';
import { mainButtons } from '../ui/main-screen/main-buttons';
import { mainParts } from '../ui/main-screen/main-parts';
import { RedPointId } from '../ui/red-dots/red-point-id';
import { ByHimself } from './by-himself';
import './busy';
import { MainUI } from './main-ui';
import { OwnLine } from './own-line';
import { PlayerPlate } from './player-plate';

dialogs.add(DialogName.MainUI, () => new MainUI());

mainParts.add('PlayerPlate', { area: 'player', order: 10, create: () => new PlayerPlate(), inDungeons: true });
mainParts.add('MoneyTopView', { area: 'player', order: 20, create: () => new OwnLine(), inDungeons: true });
mainParts.add('ByHimself', { area: 'skills', order: 20, create: () => new ByHimself(), inDungeons: true });

mainButtons.add('mainui_setting', {
  order: 20,
  icon: 'settings',
  text: 'Settings',
  dialog: DialogName.SetDlg,
  inDungeons: true,
  dots: [RedPointId.new_customer_service_msg],
});
mainButtons.add('btnGm', {
  order: 30,
  icon: 'forge',
  text: 'GM',
  dialog: DialogName.GmDlg,
  isShown: () => GlobalData.playerData.gm > 0,
});

import.meta.glob('./**/register.ts', { eager: true });
