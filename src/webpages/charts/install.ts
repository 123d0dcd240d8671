import { LANGS, setLang } from '@/core/texts';
import { pageColors } from '@/shared/charts/series';
import { type CostChartOptions, TKCOST } from './costs';
import { TKCharts } from './engine';
import { fit, followFigures } from './fit';
import { showTooltips } from './tooltip';

// Loaded by web pages, never by the app: the charts as global objects that take their language, their colours and
// their width from the page.

type Page = { TKCharts?: object; TKCOST?: object; TK?: { lang?: string }; currentLang?: () => string };

const page = globalThis as Page;

function speak(language: string | undefined) {
  const code = String(language ?? '')
    .slice(0, 2)
    .toLowerCase();
  setLang(LANGS.some(([known]) => known === code) ? code : 'tr');
}

function pageLanguage(): string | undefined {
  try {
    return page.TK?.lang || page.currentLang?.() || document.documentElement.lang;
  } catch {
    return undefined;
  }
}

type Operation = (...given: never[]) => unknown;

/** The same operations, each in the language that holds when it is called. */
const speaking = (operations: object, languageOf: (given: unknown[]) => string | undefined) =>
  Object.fromEntries(
    Object.entries(operations).map(([name, member]) => {
      if (typeof member !== 'function') return [name, member];
      return [
        name,
        (...given: never[]) => {
          speak(languageOf(given));
          return (member as Operation)(...given);
        },
      ];
    }),
  );

function linkStyles() {
  if (document.querySelector('link[rel~="stylesheet"][href*="/assets/charts.css"]')) return;
  const script = document.currentScript;
  const version =
    script instanceof HTMLScriptElement ? new URL(script.src || location.href).searchParams.get('v') : null;
  const link = document.createElement('link');
  link.rel = 'stylesheet';
  link.href = `/assets/charts.css${version ? `?v=${encodeURIComponent(version)}` : ''}`;
  document.head.append(link);
}

if (!page.TKCharts) {
  page.TKCharts = speaking({ ...TKCharts, fit }, pageLanguage);
  page.TKCOST = speaking(TKCOST, given => (given[1] as CostChartOptions | undefined)?.lang);
  pageColors.read = property => getComputedStyle(document.documentElement).getPropertyValue(property).trim();
  followFigures();
  showTooltips();
  linkStyles();
}
