/** In a file of its own, since its code is loaded after the first page. */
export { iosTransitionAnimation } from '@ionic/core/components';
