/** Pages hand over records; the program that embeds the application may give their JSON text. */
export const readRecord = <Given extends object>(given: Given | string): Given =>
  typeof given === 'string' ? JSON.parse(given) : given;
