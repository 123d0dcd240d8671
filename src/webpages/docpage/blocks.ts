import { esc } from '@/shared/report/esc';

// Ready markup for the bodies that pages write by themselves.

type DocKpi = { k: string /** Markup. */; v?: string | number | null; s?: string; bad?: unknown };

export function kpis(list: DocKpi[]): string {
  const boxes = list.map(({ k, v, s, bad }) => {
    const line = s ? `<div class="s">${esc(s)}</div>` : '';
    return `<div class="tkdoc-kpi${bad ? ' bad' : ''}"><div class="k">${esc(k)}</div><div class="v">${v ?? ''}</div>${line}</div>`;
  });
  return `<div class="tkdoc-kpis">${boxes.join('')}</div>`;
}

type SignParty = { role?: string; company?: string; addr?: string; name?: string; title?: string };

type SignBlock = {
  /** A field without a label isn't there. */
  L: { place?: string; date?: string; no?: string; sign?: string };
  place?: string;
  date?: string;
  no?: string;
  confirm?: string;
  parties: SignParty[];
};

const GREY = 'color:#6B6880';
const BLANK = '<span style="display:inline-block;min-width:120px;border-bottom:1px solid #9C99AE">&nbsp;</span>';

/** Place, date and number to fill in by hand where they are missing, and room for each party's signature. */
export function signBlock({ L, confirm, parties, ...values }: SignBlock): string {
  const fields = (['place', 'date', 'no'] as const).flatMap(key =>
    L[key] ? `<span><span style="${GREY}">${esc(L[key])}:</span> ${esc(values[key]) || BLANK}</span>` : [],
  );
  const cells = parties.map(({ role, company, addr, name, title }) => {
    const lines = [
      `<span style="${GREY}">${esc([role, L.sign].filter(Boolean).join(' · '))}</span>`,
      `<b>${esc(company)}</b>`,
      addr && `<span style="${GREY}">${esc(addr)}</span>`,
      name && esc([name, title].filter(Boolean).join(', ')),
    ];
    const text = lines.filter(Boolean).join('<br>');
    return `<div><div style="height:52px"></div><div style="border-top:1px solid #1B1830;padding-top:4px;font-size:9pt;line-height:1.4">${text}</div></div>`;
  });
  return [
    '<div style="break-inside:avoid;margin-top:22px">',
    confirm ? `<p style="font-size:9pt;margin:0 0 8px">${esc(confirm)}</p>` : '',
    `<div style="display:flex;gap:28px;font-size:9pt;margin-bottom:6px">${fields.join('')}</div>`,
    `<div style="display:grid;grid-template-columns:1fr 1fr;gap:32px">${cells.join('')}</div></div>`,
  ].join('');
}
