// The interface answers `showToast` too, for the main scene alone: the answer given here has to come later.
import '../ui/feature';
import './boot/register';
import './loading/register';
import './platform/register';
import './roles/register';
import './servers/register';
