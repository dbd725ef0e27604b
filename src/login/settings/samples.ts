import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';

samples.add(DialogName.Webview, () => [{ url: '/api/terms?kind=1', title: 'Privacy Policy' }]);
