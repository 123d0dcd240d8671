import type { Texts } from './serverTexts';

export const kurBudget: Texts = {
  'kur.budget.hint': [
    'Sözleşme bedelinin ne kadarı işin maliyetine ayrılır.',
    'Wie viel von der Auftragssumme die Arbeit kosten darf.',
    'How much of the contract value the work may cost.',
  ],
  'kur.budget.cur': ['Bütçe: sözleşmeye oranı %{p}', 'Budget: {p} % des Auftrags', 'Budget: {p}% of the contract'],
  'kur.budget.none': [
    'Henüz belirlenmedi; %{p} sayılıyor',
    'Noch nicht festgelegt; gerechnet wird mit {p} %',
    'Not set yet; {p}% is assumed',
  ],
  'kur.budget.amt': ['{v} €', '{v} €', '{v} €'],
  'kur.budget.sug_steel': [
    'Atölye imalatlı çelik projelerinde olağan: %{p}',
    'Üblich bei Stahlbau mit eigener Fertigung: {p} %',
    'Usual for steelwork with own fabrication: {p}%',
  ],
  'kur.budget.sug_def': ['Olağan: %{p}', 'Üblich: {p} %', 'Usual: {p}%'],
  'kur.budget.lbl': ['Bütçe oranı', 'Budgetanteil', 'Budget share'],
  'kur.budget.save': ['Oranı kaydet', 'Anteil speichern', 'Save the share'],
  'kur.budget.saved': ['Bütçe oranı kaydedildi.', 'Budgetanteil gespeichert.', 'Budget share saved.'],
  'kur.budget.err_val': [
    '0 ile 100 arasında bir oran yazın, ör. 72,5.',
    'Bitte einen Anteil zwischen 0 und 100 eingeben, z. B. 72,5.',
    'Please enter a share between 0 and 100, e.g. 72.5.',
  ],
  'kur.budget.only_mgr': [
    'Bütçeyi proje müdürü ya da yönetim belirler.',
    'Das Budget legt die Projektleitung oder die Geschäftsführung fest.',
    'The project manager or the management sets the budget.',
  ],
  'kur.budget.ask': ['Belirlemelerini iste', 'Um Festlegung bitten', 'Ask them to set it'],
  'kur.budget.asked': ['İstendi: {d}', 'Angefragt am {d}', 'Asked on {d}'],
  'kur.budget.asked_ok': ['Talep iletildi.', 'Die Anfrage ist unterwegs.', 'The request has been sent.'],
  'kur.budget.asked_none': [
    'Bu projede bütçe yetkisi olan kimse yok.',
    'In diesem Projekt darf niemand das Budget festlegen.',
    'Nobody on this project may set the budget.',
  ],
};
