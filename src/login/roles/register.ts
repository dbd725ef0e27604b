import { GlobalData } from '../../core/record/global-data';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { CreateRoleDlg } from './create-role-dlg';
import { HomeEnterDlg } from './home-enter-dlg';

const races = [1, 2, 3, 4, 5, 6, 7];
const vocations = [1, 2, 3, 4, 5, 6];

Object.assign(GlobalData, {
  buluaoArr: [1, 2],
  racelist: races,
  vocationlist: races.map(() => vocations),
} satisfies Partial<typeof GlobalData>);

dialogs.add(DialogName.CreateRolesDlg, () => new CreateRoleDlg());
dialogs.add(DialogName.HomeEnterDlg, () => new HomeEnterDlg());
