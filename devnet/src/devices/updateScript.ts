/** What the local network hands out as the maker's update script. The app's default digest is that of this text. */
export const UPDATE_SCRIPT = `# Update script of the local network, whose played devices run nothing.
print("Nothing to update.")
`
