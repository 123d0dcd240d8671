const INK = '#1B1830';
const ACCENT = '#24116B';
const LINE = '#DCDAD2';
const MUTED = '#6B6680';
const SECONDARY = '#4A4560';
const HEAD_TINT = '#F4F3F0';
const FOOT_TINT = '#FAF9F5';
const GROUP_TINT = '#F7F6F2';
const ALARM = '#9E1818';
const RED = '#BE2020';
const BACKDROP = '#E9E7E0';

const BODY_FACE = 'Barlow,Arial,sans-serif';
const HEAD_FACE = "'Barlow Semi Condensed',Barlow,Arial,sans-serif";

// The page margin is 0, so that the print engine adds no lines of its own: the repeated head and foot rows of the
// frame table are the margins.
const page = `
@page{size:A4;margin:0}
@page land{size:A4 landscape;margin:0}
.tkdoc-land{page:land}
html,body{margin:0;padding:0;background:#fff}
.tkdoc-body{font:10.5pt/1.38 ${BODY_FACE};color:${INK};-webkit-print-color-adjust:exact;print-color-adjust:exact}
.tkdoc-frame{width:100%;table-layout:fixed;border-collapse:collapse}
.tkdoc-frame>*>tr>td{padding:0 14mm;vertical-align:top}
.tkdoc-frame>thead{display:table-header-group}
.tkdoc-frame>thead>tr>td{height:12mm}
.tkdoc-frame>tfoot{display:table-footer-group}
.tkdoc-frame>tfoot>tr>td{height:14mm;vertical-align:bottom}
.tkdoc-foot{display:flex;justify-content:space-between;gap:14px;border-top:1px solid ${LINE};padding:4px 0 6mm;
  font-size:8pt;color:${MUTED}}
`;

const head = `
.tkdoc-head{display:flex;align-items:center;gap:14px;border-bottom:2px solid ${ACCENT};padding:8px 0;margin-bottom:4px}
.tkdoc-head img{width:52px;height:52px;object-fit:contain}
.tkdoc-head .tt{flex:1;min-width:0;overflow-wrap:anywhere}
.tkdoc-head h1{margin:0;font:700 19pt/1.1 ${HEAD_FACE};color:${ACCENT}}
.tkdoc-head .sub{margin-top:2px;font-size:10pt;color:${SECONDARY}}
.tkdoc-head .badge{font-size:9.5pt;font-weight:600;color:${SECONDARY};white-space:nowrap}
.tkdoc-rule{height:0;margin-bottom:12px}
.tkdoc-meta{display:grid;grid-template-columns:repeat(4,minmax(0,1fr));gap:4px 14px;margin-bottom:12px}
.tkdoc-meta>div{border-bottom:1px solid ${LINE};padding:3px 0;font-size:10pt;overflow-wrap:anywhere}
.tkdoc-meta span{display:block;font-size:7.5pt;color:${MUTED};text-transform:uppercase;letter-spacing:.04em}
`;

const body = `
.tkdoc{overflow-wrap:break-word;--c-plan:#B9B2DE;--c-ist:${ACCENT};--accent:${ACCENT};--mut:${MUTED};--ok:#2E7D4F;--red:${RED}}
.tkdoc h2{margin:16px 0 8px;border-bottom:1.5px solid ${ACCENT};padding-bottom:3px;font:700 13pt/1.2 ${HEAD_FACE};
  color:${ACCENT};break-after:avoid}
.tkdoc h3{margin:12px 0 4px;font:700 11pt/1.2 ${HEAD_FACE};color:${ACCENT};break-after:avoid}
.tkdoc p{margin:4px 0}
.tkdoc .mut{color:${MUTED}}
.tkdoc .hint{color:${MUTED};font-size:9pt}
.tkdoc :is(.t,.tkdoc-t){width:100%;border-collapse:collapse;font-size:9pt}
.tkdoc :is(.t,.tkdoc-t) :is(th,td){border:1px solid ${LINE};padding:3px 5px;text-align:left;vertical-align:top}
.tkdoc :is(.t,.tkdoc-t) th{background:${HEAD_TINT};border-bottom:1.5px solid ${ACCENT};font-size:8pt;font-weight:700;
  color:${ACCENT}}
.tkdoc :is(.t,.tkdoc-t) th:has(+td){border-bottom:1px solid ${LINE}}
.tkdoc :is(.t,.tkdoc-t,.report-table) thead{display:table-header-group}
.tkdoc :is(.t,.tkdoc-t) tr{break-inside:avoid}
.tkdoc :is(.t,.tkdoc-t) .n{text-align:right;font-variant-numeric:tabular-nums;white-space:nowrap}
.tkdoc :is(.t,.tkdoc-t) .c{text-align:center}
.tkdoc :is(.t,.tkdoc-t) tfoot{display:table-row-group;break-inside:avoid}
.tkdoc :is(.t,.tkdoc-t) tfoot:has(>:only-child){break-before:avoid}
.tkdoc :is(.t,.tkdoc-t) tfoot tr:last-child :is(th,td){background:${FOOT_TINT};font-weight:700}
.tkdoc :is(.t,.tkdoc-t):has(th:nth-child(12)){font:500 7.5pt/1.3 ${HEAD_FACE}}
.tkdoc :is(.t,.tkdoc-t):has(th:nth-child(12)) :is(th,td){padding:2px 3px}
.tkdoc :is(.t,.tkdoc-t):has(th:nth-child(12)) th{font-size:.93em}
.tkdoc :is(.t,.tkdoc-t):has(th:nth-child(12)) :is(th,td):not(.n,.c){min-width:4.5em;overflow-wrap:anywhere;hyphens:auto}
.tkdoc :is(.t,.tkdoc-t):has(th:nth-child(24)) :is(.n,.c){padding:2px 1px}
.tkdoc :is(.t,.tkdoc-t):has(th:nth-child(24)) tfoot tr:last-child :is(.n,.c){font-size:.87em}
.tkdoc .grp{break-after:avoid}
.tkdoc .grp :is(th,td){background:${GROUP_TINT};font-weight:700;color:${ACCENT}}
.tkdoc .ck{width:24px}
.tkdoc .pc{display:inline-block;min-width:30px;text-align:center;font-weight:600}
.tkdoc .pc0{color:#A09CB0}
.tkdoc .pcp{color:${INK}}
.tkdoc .pcf{color:#1F6B40}
.tkdoc .bar{height:6px;min-width:50px;border-radius:3px;background:#ECEAF4;overflow:hidden}
.tkdoc .bar i{display:block;height:100%;background:${ACCENT}}
.tkdoc-kpis{display:grid;grid-template-columns:repeat(4,minmax(0,1fr));gap:8px;margin:8px 0}
.tkdoc-kpi{border:1px solid ${LINE};border-radius:4px;background:#fff;padding:6px 8px;break-inside:avoid}
.tkdoc-kpi .k{font-size:7.5pt;color:${MUTED};text-transform:uppercase}
.tkdoc-kpi .v{font:700 16pt/1.2 ${HEAD_FACE};color:${ACCENT}}
.tkdoc-kpi .s{font-size:8pt;color:${MUTED}}
.tkdoc-kpi.bad .s{color:${ALARM}}
.tkdoc img{max-width:100%;max-height:100mm;object-fit:contain}
.tkdoc-photos{margin:8px -8px 0 0;font-size:0;orphans:1;widows:1}
.tkdoc-photos:empty{display:none}
.tkdoc-photos>*{display:inline-block;box-sizing:border-box;width:calc(100%/3 - 8px);margin:0 8px 8px 0;
  vertical-align:top;font-size:8pt;color:${MUTED}}
.tkdoc-photos>* img{display:block;box-sizing:border-box;width:100%}
.tkdoc-photos img{max-height:60mm;border:1px solid ${LINE};border-radius:3px;background:${HEAD_TINT}}
.tkdoc-land .tkdoc-photos img{max-height:50mm}
.tkdoc-photos .missing{display:grid;place-items:center;aspect-ratio:4/3;border:1px dashed ${LINE};border-radius:3px;
  text-align:center}
.tkdoc-fig{break-inside:avoid}
.tkdoc-figs.two{display:grid;grid-template-columns:repeat(2,minmax(0,1fr));gap:18px}
.tkdoc svg{max-width:100%;height:auto}
.tkdoc-sign{display:grid;grid-template-columns:repeat(3,minmax(0,1fr));gap:36px 24px;margin-top:36px;
  break-inside:avoid;break-before:avoid}
.tkdoc-sign>div{border-top:1px solid ${INK};padding:4px;font-size:9pt}
`;

// A browser leaves the signatures alone on a page behind a table or rows of photos that began on an earlier one, and a
// rule for breaks would take the whole table along. So the last row of both has room below it, into which they move up: an
// empty row that stays with it, or the margin of all its photos. So does the first line of a paragraph behind a table.
const together = `
@media print{
  .tkdoc :is(.t,.tkdoc-t,.tkdoc-photos){--room:0px;margin-bottom:calc(-1*var(--room))}
  .tkdoc :is(.t,.tkdoc-t):has(+p){--room:24px}
  .tkdoc :is(.t,.tkdoc-t,.tkdoc-photos):has(+.tkdoc-sign){--room:21mm}
  .tkdoc :is(.t,.tkdoc-t,.tkdoc-photos):has(+.tkdoc-sign>:nth-child(4)){--room:42mm}
  .tkdoc :is(.t,.tkdoc-t)>:last-child::after{content:'';display:table-row;height:var(--room);break-before:avoid;
    break-inside:avoid}
  .tkdoc :is(.t,.tkdoc-t)+p{orphans:1;widows:1}
  .tkdoc-photos>:nth-child(3n+1):nth-last-child(-n+3),
  .tkdoc-photos>:nth-child(3n+1):nth-last-child(-n+3)~*{margin-bottom:calc(8px + var(--room))}
}
`;

/** Reports that the platform's own pages write, in the same look. */
const reports = `
.report-page:has(~.report-page){break-after:page}
.report-head{display:flex;align-items:center;gap:14px;border-bottom:3px solid ${ACCENT};padding-bottom:8px;
  margin-bottom:12px}
.report-brand{display:flex;align-items:center;gap:14px;flex:1}
.report-logo{width:52px;height:52px;object-fit:contain}
.report-title{font:700 19pt/1.1 ${HEAD_FACE};color:${ACCENT}}
.report-meta{font-size:9pt;text-align:right}
.report-section{margin:16px 0 8px;font:700 13pt/1.2 ${HEAD_FACE};color:${ACCENT};break-after:avoid}
.report-cards,.report-grid{display:grid;grid-template-columns:repeat(4,minmax(0,1fr));gap:8px;margin:8px 0}
.report-card{border:1px solid ${LINE};border-radius:4px;padding:6px 8px;break-inside:avoid}
.report-card :is(b,strong){display:block;font:700 15pt/1.2 ${HEAD_FACE};color:${ACCENT}}
.report-table{width:100%;border-collapse:collapse;font-size:8.5pt}
.report-table :is(th,td){border:1px solid ${LINE};padding:3px 5px;text-align:left;vertical-align:top}
.report-table th{background:${HEAD_TINT};color:${ACCENT}}
.report-table tr{break-inside:avoid}
.report-table .num{text-align:right;font-variant-numeric:tabular-nums}
.report-footer{display:none}
`;

const screen = `
.tkdoc-print-bar{position:fixed;top:10px;right:10px;z-index:9}
.tkdoc-print-bar button{border:0;border-radius:6px;padding:8px 16px;background:${RED};color:#fff;
  font:700 12pt ${HEAD_FACE}}
@media print{
  .tkdoc-print-bar{display:none}
  .tkdoc-foot{position:fixed;left:14mm;right:14mm;bottom:0}
  .tkdoc-sheet:not(.tkdoc-land) :is(.t,.tkdoc-t):has(th:nth-child(14)){font-size:5.8pt}
  .tkdoc-land :is(.t,.tkdoc-t):has(.n:nth-child(21)+.n){font-size:6.6pt}
  .tkdoc-land :is(.t,.tkdoc-t):has(.n:nth-child(26)+.n){font-size:5.6pt}
}
@media screen{
  .tkdoc-body,html:has(>.tkdoc-body){background:${BACKDROP}}
  .tkdoc-sheet{box-sizing:border-box;max-width:210mm;margin:12px auto;background:#fff;
    box-shadow:0 2px 14px rgba(27,24,48,.16)}
  .tkdoc-land{max-width:297mm}
}
@media screen and (max-width:600px){
  .tkdoc-frame>*>tr>td{padding:0 12px}
  .tkdoc-frame>thead>tr>td{height:8px}
  .tkdoc-print-bar{position:sticky;top:0;padding:6px 8px;background:${BACKDROP};text-align:right}
  .tkdoc-sheet{margin:0}
  .tkdoc td,.tkdoc :is(.t,.tkdoc-t):has(th:nth-child(12)) :is(th,td):not(.n,.c){overflow-wrap:break-word;hyphens:auto}
  .tkdoc td:not(.n,.c,.ck){min-width:4em}
  .tkdoc{overflow-x:auto}
  .tkdoc-head{flex-wrap:wrap}
  .tkdoc-head .badge{width:100%}
  .tkdoc-meta,.tkdoc-kpis,.tkdoc-figs.two{grid-template-columns:repeat(2,minmax(0,1fr))}
  .tkdoc-photos>*{width:calc(50% - 8px)}
}
@media (pointer:coarse){.tkdoc-print-bar button{min-height:44px}}
`;

/** The look of every document, on paper and on screen. Its fonts are not in it. */
export const printCss = page + head + body + together + reports + screen;
