/** Only iOS puts a picture that was taken among the person's own. */
export async function addToPhotos(_uri: string): Promise<void> {}
