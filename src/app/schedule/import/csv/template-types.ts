/** The programs for which there is a template of a schedule. */
export const ImportEventTemplateTypes = { GOOGLE: 'Google Sheets', EXCEL: 'Excel', NUMBERS: 'Numbers' } as const;

export type ImportEventTemplateType = (typeof ImportEventTemplateTypes)[keyof typeof ImportEventTemplateTypes];
