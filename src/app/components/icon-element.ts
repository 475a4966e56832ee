/** An icon gets the colour and size of the text beside it. The class names are those in the icons' own drawings. */
const look = new CSSStyleSheet();
look.replaceSync(`
  :host { display: inline-block; width: 1em; height: 1em; font-size: 1em; contain: layout style; fill: currentColor; box-sizing: content-box !important }
  svg { display: block; width: 100%; height: 100%; stroke: currentColor }
  .ionicon-fill-none { fill: none }
  .ionicon-stroke-width { stroke-width: var(--ionicon-stroke-width, 32px) }
`);

/**
 * Replaces Ionic's own `ion-icon` in the build. That one loads icons by name, and needs a runtime of its own for it;
 * here every icon is passed as data.
 */
export class IconElement extends HTMLElement {
  private readonly root = this.attachShadow({ mode: 'open' });

  constructor() {
    super();
    this.root.adoptedStyleSheets = [look];
  }

  connectedCallback() {
    if (!this.role) this.role = 'img';
  }

  set icon(icon: string | undefined) {
    this.root.innerHTML = icon?.slice(icon.indexOf('<svg')) ?? '';
  }
}

export function defineCustomElement() {
  if (!customElements.get('ion-icon')) customElements.define('ion-icon', IconElement);
}
