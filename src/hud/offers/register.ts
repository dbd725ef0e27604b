import { startup } from '../../core/start/main-manager';
import './events';
import './gifts';
import { OfferManager } from './offer-manager';
import './pages';

startup.add('OfferManager', { on: 'INIT_MANAGER', step: 16, start: () => OfferManager.getInstance() });
