/*
 * Registers the custom elements of Ionic's refresher on first import; exports nothing.
 */
import { defineCustomElement as defineContent } from '@ionic/core/components/ion-refresher-content.js';
import { defineCustomElement } from '@ionic/core/components/ion-refresher.js';

defineContent();
defineCustomElement();
