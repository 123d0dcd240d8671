import { setLang } from '@/core/texts';
import { analyse } from './analyse';
import { previewOf } from './toPos';

beforeEach(() => setLang('de'));

/** A table as people copy it; columns are told by "|" here, and by a tab in the clipboard. */
const tabs = (...lines: string[]) => lines.map(line => line.replaceAll('|', '\t')).join('\r\n');

/** Number, pieces, profile, length, kg each and in total of every row; its reason for one that is left out. */
const read = (text: string) =>
  previewOf(analyse(text)).map(({ position: row, skipped }) =>
    skipped ? skipped : [row.pos_no, row.qty, row.profile, row.length_mm, row.weight_unit_kg, row.weight_total_kg],
  );

const P1 = ['P1', 2, 'HEB 200', 1200, 73.9, 147.8];
const P2 = ['P2', 4, 'IPE 300', 6000, 253, 1012];

test.each<[what: string, text: string, rows: unknown[]]>([
  [
    'Turkish, in capitals',
    tabs('POZ NO|MİKTAR|PROFİL|UZUNLUK (mm)|BİRİM AĞIRLIK', 'P1|2|HEB 200|1200|73,9', 'P2|4|IPE 300|6000|253'),
    [P1, P2],
  ],
  [
    'German, the weight also of all pieces',
    tabs('Pos. Nr.|Stück|Querschnitt|Länge|Gewicht/Stk|Gewicht', 'P1|2|HEB 200|1200|73,9|147,8'),
    [P1],
  ],
  ['without titles', tabs('P1|2|HEB 200|S355|1200|73,9|', 'P2|4|IPE 300|S355|6000|253|1.012,00'), [P1, P2]],
  [
    'with units, blanks and marks between thousands',
    tabs('Pos|Anzahl|Profil|Länge|kg', 'P1|2 Stk|HEB 200|1 200 mm|73,9 kg', 'P2|4|IPE 300|6,000.0|253'),
    [P1, P2],
  ],
  [
    'with semicolons and empty cells',
    'Pos;Anzahl;Baugruppe;Profil;Länge;kg\nP1;2;;HEB 200;1200;73,9\nP2;4;;IPE 300;6000;253',
    [P1, P2],
  ],
  [
    'cells in quotes, with line breaks',
    tabs('Pos|Anzahl|Profil|"Länge\n(mm)"|"kg /\nStk"', 'P1|2|"HEB\n200"|1200|73,9', 'P2|4|"IPE ""300"""|6000|253'),
    [P1, ['P2', 4, 'IPE "300"', 6000, 253, 1012]],
  ],
  [
    'aligned by blanks',
    'Pos  Anzahl  Profil    Länge  kg\n\nP1   2       HEB 200   1200   73,9  \nP2   4       IPE 300   6000   253',
    [P1, P2],
  ],
  [
    'between lines, the last cell missing',
    'Pos | Adet | Profil\nP1 | 2 | HEB 200\nP3 | 1',
    [
      ['P1', 2, 'HEB 200', 0, 0, 0],
      ['P3', 1, '', 0, 0, 0],
    ],
  ],
  [
    'without titles, copied with its empty columns',
    tabs('P1|2|HEB 200|S355|1200|73,9||||', 'P2|4|IPE 300|S355|6000|253||||'),
    [P1, P2],
  ],
  [
    'under its name, a date and a divided head',
    tabs('MALZEME LİSTESİ||||12.03.2030', '||||Ağırlık', 'POZ|ADET|PROFİL|BOY (mm)|KG', 'P1|2|HEB 200|1.200|73,9'),
    ['heading', 'heading', P1],
  ],
  [
    'on two pages, with assemblies above their parts, and sums',
    tabs(
      ...['Pos|Anzahl|Profil|Länge|kg', 'Stütze ST-1||||', 'P1|2|HEB 200|1200|73,9', '|||Zwischensumme:|147,8'],
      ...['Pos|Anzahl|Profil|Länge|kg', 'P2|4|IPE 300|6000|253', 'Gesamtgewicht||||1.159,8', 'Erstellt: Emre||||'],
    ),
    ['heading', P1, 'total', 'heading', P2, 'total', 'heading'],
  ],
  [
    'where a part has nothing but its number',
    tabs('Pos|Anzahl|Profil', 'Rahmen 4||', 'P1|2|HEB 200', 'P-7||', '12||'),
    ['heading', ['P1', 2, 'HEB 200', 0, 0, 0], ['P-7', 1, '', 0, 0, 0], ['12', 1, '', 0, 0, 0]],
  ],
  [
    'where a quote stands for "as above"',
    tabs('Pos|Anzahl|Profil|kg', '1|2|"|5', '2|2|"|5'),
    [
      ['1', 2, '"', 0, 5, 10],
      ['2', 2, '"', 0, 5, 10],
    ],
  ],
  [
    'a sum in the first column, and a part with such a name',
    tabs('Poz|Adet|Profil|kg', 'Total-1|1|L 60|5', 'Total-2|1|L 60|5', 'TOPLAM|2||10'),
    [['Total-1', 1, 'L 60', 0, 5, 5], ['Total-2', 1, 'L 60', 0, 5, 5], 'total'],
  ],
  [
    'one weight gives the other, and no pieces are one',
    tabs('Poz|Adet|Toplam kg', 'P1||120', 'P2|4|120', '|4|120'),
    [['P1', 1, '', 0, 120, 120], ['P2', 4, '', 0, 30, 120], 'unnumbered'],
  ],
])('a table %s', (_case, text, rows) => {
  expect(read(text)).toEqual(rows);
});

test.each<[text: string, titles: number, columns: string[]]>([
  // What looks like no number may be a title: the user sees it and sets it right.
  [tabs('A1|HEB 200|S355|4', 'A2|HEB 200|S355|4'), 0, ['', '', '', '']],
  [tabs('Pos|Qty|Profile|Weight', '1|2|HEB 200|73'), 0, ['pos_no', '', 'profile', '']],
  // A double blank within a profile spoils the columns.
  ['Pos  Anzahl  Profil\n1  2  HEB  200', 0, ['']],
  ['P1\nP2\nP3', 0, ['']],
])('%j has its titles in row %p', (text, titles, columns) => {
  expect(analyse(text)).toMatchObject({ titles, columns });
});

test('what is no number is told, a dash is nothing', () => {
  // A spreadsheet copies "###" from a column that is too narrow for its figures.
  const [row] = previewOf(analyse(tabs('Poz|Adet|Uzunluk|kg', 'P1|ca. 5|-|####')));
  const unread = { qty: 'ca. 5', length_mm: undefined, weight_unit_kg: '####' };
  expect(row).toMatchObject({ unread, position: { qty: 1, length_mm: 0 } });
  expect(() => analyse(' \n ')).toThrow('Nichts eingefügt');
});

test.each([
  ['comma', '6.000', '73,9', 6000],
  ['point', '6,000', '73.9', 6000],
  ['comma', '0.125', '73,9', 0.125],
  // Nothing tells the marks apart, or each cell something else: then it is the language's own.
  ['unknown', '6.000', '73', 6000],
  ['unknown', '6,125', '73', 6.125],
  ['mixed', '1200.5', '73,9', 1200.5],
])('decimals (%s): a length of %s beside %s kg is %p', (_decimals, length, kg, length_mm) => {
  const [row] = previewOf(analyse(tabs('Poz|Uzunluk|kg', `P1|${length}|${kg}`)));
  expect(row?.position.length_mm).toBe(length_mm);
});
